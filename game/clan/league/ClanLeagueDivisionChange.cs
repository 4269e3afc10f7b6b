/*
 * Shows a clan moving from one division to another on the strip of its base class. Init turns both
 * division numbers into places in the sorted specs and starts the strip, which draws each division
 * through Draw. Grant is handed over as a routine that shows the perks of the new division.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The clan's way from one division into another, and what the new one grants.</summary>
public sealed class ClanLeagueDivisionChange : DivisionStrip
{
    public ClanNameNationEmblemItem vClan = null!;
    public Text vMemberText = null!, vTrophyText = null!;
    public Node vTrophyObj = null!;

    readonly SpriteAtlas mAtlas = new("Clan");
    /// <summary>
    /// In rising order of division. The indexes in Draw, ShowPerks and Grant are places in this
    /// list, not division numbers, so it must be filled before Begin.
    /// </summary>
    List<ClanLeagueSpec> mSpecs = [];

    /// <returns>Whether both divisions exist.</returns>
    public bool Init(int prev, int post, ClanInfoData? clan)
    {
        mSpecs = [.. ClanLeagueSpecTable.get.aSpecs.Values.OrderBy(spec => spec.aLeagueID)];
        int from = mSpecs.FindIndex(spec => spec.aLeagueID == prev), to = mSpecs.FindIndex(spec => spec.aLeagueID == post);
        // FindIndex gives -1 for a division that isn't in the table; the strip is then hidden
        // instead of started.
        if (from < 0 || to < 0)
        {
            Logger.LogError($"There is no way from division {prev} to {post}");
            Node.Active = false;
            return false;
        }
        vClan.Set(clan);
        Begin(mSpecs.Count, from, to, () => Grant(to));
        return true;
    }

    /// <summary>
    /// Begin takes a routine, hence the iterator. Nothing happens until it is stepped, and it ends
    /// after that one step without waiting.
    /// </summary>
    IEnumerator Grant(int index)
    {
        ShowPerks(index);
        yield break;
    }

    /// <summary>
    /// Either target may be null; only the other is drawn then.
    /// </summary>
    protected override void Draw(Text? name, Image? emblem, int index)
    {
        ClanMinimumLeagueInfo division = new(mSpecs[index].aLeagueID);
        if (name != null) name.Value = division.GetText();
        if (emblem != null) ClanEmblemIcon.Draw(emblem, mAtlas.GetSprite(division.GetSpriteName()));
    }

    protected override void ShowPerks(int index)
    {
        vPerksObj.Active = true;
        vMemberText.Value = Words.Of("Clan_League_Places", mSpecs[index].aMaxClanMember);
        vTrophyObj.Active = mSpecs[index].aAddClanPoint > 0;
        vTrophyText.Value = $"+{mSpecs[index].aAddClanPoint}";
    }

    public void Sample() => Init(1004, 1005, ClanScreens.Clan(1));
}
