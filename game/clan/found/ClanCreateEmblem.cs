namespace TeeSurge;

/// <summary>The clan's emblem: shape and colour of the icon, shape and colour of the ground, all in sight.</summary>
public sealed class ClanCreateEmblem : ClanCreateBase
{
    const float cPieceWidth = 128, cPieceHeight = 124;

    /// <summary>How many pieces stand side by side, and how large they are.</summary>
    static readonly (int Across, float Scale)[] sRows = [(6, 1), (10, 0.72f), (8, 0.88f), (10, 0.72f)];

    /// <summary>The emblem as it is chosen so far.</summary>
    public ClanEmblemIcon vEmblemResult = null!;
    /// <summary>One for each row, with a piece as the pattern.</summary>
    public Node[] vEmblemRoots = [];
    [Optional] public ClipPlayer? vBounce, vDice;
    /// <summary>How it looks beside the player's face.</summary>
    [Optional] public CommonUserSlot? vFace;
    [Optional] public ClanEmblemIcon? vFaceEmblem;

    protected override void ShowValue(ClanDraft draft)
    {
        vEmblemResult.Init(draft.aEmblem);
        if (vFace) vFace.InitExclusiveChampsHistory(GameUserData.main.aProfile, null);
        if (vFaceEmblem) vFaceEmblem.Init(draft.aEmblem);
        for (var row = 0; row < vEmblemRoots.Length; row++)
        {
            var place = row;
            var (across, scale) = sRows[row];
            var step = vEmblemRoots[row].Rect!.Whole.X / across;
            Rows.Fill(vEmblemRoots[row].Child("Piece")!, Enumerable.Range(1, ClanRules.aEmblemChoices[row]), (piece, value) =>
            {
                piece.LocalScale = new(scale, scale, 1);
                piece.Rect!.Position = new((value - 1) % across * step + (step - cPieceWidth * scale) / 2, -((value - 1) / across * cPieceHeight * scale));
                var swatch = piece.Get<ClanEmblemPiece>()!;
                swatch.Init(this, place, value, OnClickEmblemPiece);
                swatch.SetSelect(draft.aEmblem[place]);
            });
        }
    }

    void OnClickEmblemPiece(int row, int value)
    {
        if (aDraft is not { } draft) return;
        var emblem = (int[])draft.aEmblem.Clone();
        emblem[row] = value;
        Take(draft with { aEmblem = emblem });
    }

    public void OnClickRandom()
    {
        if (aDraft is not { } draft) return;
        if (vDice) vDice.Play();
        Take(draft with { aEmblem = ClanDraft.RandomEmblem() });
    }

    void Take(ClanDraft draft)
    {
        Change(draft);
        ShowValue(draft);
        if (vBounce) vBounce.Play();
    }
}
