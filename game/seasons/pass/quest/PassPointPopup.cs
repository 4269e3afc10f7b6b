/*
 * Lists what brings quest pass points, one text and one amount per row. Init builds the lines from
 * the spec table and fills the list before it activates the popup; each row only shows the pair it
 * is given.
 */
using PASS_MISSION_TYPE = TeeSurge.PassQuestPointSpecTable.PASS_MISSION_TYPE;

namespace TeeSurge;

/// <summary>All that brings points for the quest pass.</summary>
public sealed class PassPointPopup : BasePopup
{
    public ListState vList = null!;

    public void Init()
    {
        vList.Fill(Lines(), (row, line) => row.Get<PassPointPopupItem>()!.Init(line.Text, line.Points));
        ActivePopup();
    }

    static List<(string Text, int Points)> Lines()
    {
        // A kind that the table lacks gives an empty list, so it adds no line instead of failing.
        static List<PassQuestPointSpec> Of(PASS_MISSION_TYPE type) => PassQuestPointSpecTable.get.GetTypeSpecList((int)type) ?? [];
        List<(string, int)> lines = [];
        string[] classes = ["Rookies", "Pros", "Experts", "Masters"];
        // Classes count from 1, and the clamp keeps the index inside the array: 3 gives Experts,
        // while 0 gives Rookies and 9 gives Masters.
        foreach (var spec in Of(PASS_MISSION_TYPE.REACH_LEAGUE)) lines.Add((Words.Of("Pass_Popup_League", Words.Of("League_Class_" + classes[Math.Clamp(spec.aCondition1, 1, classes.Length) - 1])), spec.aGetPoint));
        if (Of(PASS_MISSION_TYPE.LEAGUE_WIN) is [var win, ..]) lines.Add((Words.Of("Pass_Popup_League_Win"), win.aGetPoint));
        // Each spec holds the last rank of its band, and the band starts after the one before.
        // Ranks 1, 3 and 10 give 1, 2 to 3 and 4 to 10, which needs specs in rising order.
        var from = 1;
        foreach (var spec in Of(PASS_MISSION_TYPE.CHAMPS_RANK))
        {
            lines.Add((from == spec.aCondition1 ? Words.Of("Pass_Popup_Champs_One", from) : Words.Of("Pass_Popup_Champs_Rank", from, spec.aCondition1), spec.aGetPoint));
            from = spec.aCondition1 + 1;
        }
        if (Of(PASS_MISSION_TYPE.CHAMPS_WIN) is [var round, ..]) lines.Add((Words.Of("Pass_Popup_Champs_Win"), round.aGetPoint));
        if (Of(PASS_MISSION_TYPE.PLAY_LONGDRIVER) is [var drive, ..]) lines.Add((Words.Of("Pass_Popup_LongDrive"), drive.aGetPoint));
        return lines;
    }

    public void Sample() => Init();
}

public sealed class PassPointPopupItem : Component
{
    public Text vDesc = null!, vValue = null!;

    public void Init(string pDesc, int pValue) => (vDesc.Value, vValue.Value) = (pDesc, "+" + pValue);
}
