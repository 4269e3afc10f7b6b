namespace TeeSurge;

/// <summary>A play in the list, with its button.</summary>
public sealed partial class CommunityItem : Component
{
    public Text vTextScore = null!, vTextMap = null!, vTextNick = null!;
    public CommonUserSlot vUser = null!;

    CommunityLogic.CommunityPlay? mPlay;

    public void Init(CommunityLogic.CommunityPlay pPlay)
    {
        mPlay = pPlay;
        vTextScore.Value = CommunityLogic.GetResultText(pPlay);
        vTextMap.Value = GolfMapSpecTable.get.GetSpecificMapName(pPlay.vCourse, pPlay.vHole);
        vTextNick.Value = pPlay.vNick;
        vUser.Init(new GameNetworkProtocol.UserProfile { aUserInfo = pPlay.vUserInfo }, false);
    }

    public void OnClickPlay()
    {
        if (mPlay is { } play && !GameLock.GetInstance().aIsLock) CommunityPlayMgr.instance.DownloadOrPlay(play, (int)CommunityLogic.PlayType.Recommend);
    }
}
