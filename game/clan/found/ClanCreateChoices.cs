/*
 * Editors for the choices that a founder makes by tapping: style and join type as cards, the
 * nation as a list. A tap makes a changed copy of the draft, passes it to Change, which stores it
 * and tells the listener, and then draws the editor again. The card editors differ only in how a
 * card's number maps to a field of the draft.
 */
namespace TeeSurge;

/// <summary>Cards, one of them chosen.</summary>
public abstract class ClanCreateCards : ClanCreateBase
{
    /// <summary>In the order of their values.</summary>
    public Node[] vOptionItemBases = [];

    /// <summary>
    /// CardOf and With must undo each other, or the card marked after a tap isn't the one tapped.
    /// </summary>
    protected abstract int CardOf(ClanDraft draft);
    protected abstract ClanDraft With(ClanDraft draft, int card);

    protected override void ShowValue(ClanDraft draft)
    {
        for (var i = 0; i < vOptionItemBases.Length; i++)
            vOptionItemBases[i].Child("Chosen")!.Active = vOptionItemBases[i].Child("Check")!.Active = i == CardOf(draft);
    }

    public void OnClickCard(int card)
    {
        if (aDraft is not { } draft) return;
        Change(With(draft, card));
        // Change has replaced aDraft by now, so this draws the new choice and not the draft read
        // above.
        ShowValue(aDraft);
    }
}

/// <summary>How ambitious the clan plays.</summary>
public sealed class ClanCreateTendency : ClanCreateCards
{
    protected override int CardOf(ClanDraft draft) => draft.aTendency;
    protected override ClanDraft With(ClanDraft draft, int card) => draft with { aTendency = card };
}

/// <summary>Who may join it.</summary>
public sealed class ClanCreateJoinType : ClanCreateCards
{
    /// <summary>
    /// Cards count from 0 and join types from Auto, so card 0 is Auto and card 1 the value after
    /// it.
    /// </summary>
    protected override int CardOf(ClanDraft draft) => draft.aJoinType - (int)Clan_Jointype.Auto;
    protected override ClanDraft With(ClanDraft draft, int card) => draft with { aJoinType = card + (int)Clan_Jointype.Auto };
}

/// <summary>Where the clan is at home.</summary>
public sealed class ClanCreateNation : ClanCreateBase
{
    public ListState vList = null!;
    public NationFlag vFlag = null!;
    [Optional] public ClipPlayer? vBounce;

    /// <summary>The list opens at the chosen one; a tap leaves it where it is.</summary>
    protected override void ShowValue(ClanDraft draft)
    {
        if (Fill(draft) is { } chosen) vList.ScrollTo(chosen);
    }

    /// <summary>
    /// Returns the row of the draft's nation, or null if the list lacks it. Only ShowValue scrolls
    /// there.
    /// </summary>
    Node? Fill(ClanDraft draft)
    {
        Node? chosen = null;
        vFlag.SetFlag(NationSpecTable.get.GetIconName(draft.aNation));
        vList.Fill(ClanChoices.aNations, (row, nation) =>
        {
            var choice = row.Get<ClanChoiceRow>()!;
            choice.Init(ClanChoices.NationName(nation), NationSpecTable.get.GetIconName(nation), () =>
            {
                Change(aDraft! with { aNation = nation });
                // Fills all rows again, which moves the mark and the flag to the new nation.
                Fill(aDraft!);
                if (vBounce) vBounce.Play();
            });
            choice.Mark(nation == draft.aNation, false);
            if (nation == draft.aNation) chosen = row;
        });
        return chosen;
    }
}
