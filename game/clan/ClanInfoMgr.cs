namespace TeeSurge;

/// <summary>The last reply about the player's clan.</summary>
public partial class ClanInfoMgr(HttpPacketClanInfo pData)
{
    public HttpPacketClanInfo mData { get; } = pData;
}
