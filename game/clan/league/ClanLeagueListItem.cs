/*
 * Shows one ClanInnerLeagueData as a row: Init turns on the object of its kind, sets the height
 * and fills in either the clan or the line's text.
 */
namespace TeeSurge;

/// <summary>A line of the league's table.</summary>
public sealed class ClanLeagueListItem : Component
{
    const float cClan = 120, cLine = 72;

    /// <summary>By kind.</summary>
    public Node[] vTypeObjs = [];
    public ClanRow vClan = null!;

    ClanInnerLeagueData? mData;
    Action<long>? mAction;

    public void Init(ClanInnerLeagueData data, long own, string line, Action<long>? action)
    {
        (mData, mAction) = (data, action);
        // The array must follow the order of Kind: clan, promotion, relegation, gap.
        for (var i = 0; i < vTypeObjs.Length; i++) vTypeObjs[i].Active = i == (int)data.aType;
        var isClan = data.aType == ClanInnerLeagueData.Kind.Clan;
        Node.Rect!.Size = Node.Rect.Size with { Y = isClan ? cClan : cLine };
        if (isClan) vClan.Init(data.aClanInfoData!, data.aRank, data.aClanLeague!.aPoint, data.aClanInfoData!.aClanID == own);
        else vTypeObjs[(int)data.aType].GetBelow<Text>(true)!.Value = line;
    }

    public void OnClick()
    {
        // Promotion, relegation and gap lines carry no clan, so tapping them does nothing.
        if (mData?.aClanInfoData is { } clan) mAction?.Invoke(clan.aClanID);
    }
}
