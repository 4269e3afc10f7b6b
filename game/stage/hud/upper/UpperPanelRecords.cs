/*
 * Binds the upper panel's timer, golfer plates and stroke marks to the state of a hole.
 * SetGolfHole stores the hole on a plate, then draws name, colour, portrait and clan from its
 * golfer. The stroke marks keep no state of their own: UpdateMainInfo works them out afresh from
 * the turn count. It also empties the distance text, so SetToPin has to come after it.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One look of the turn timer.</summary>
public sealed class ShotTimerInfo
{
    public Node vObj = null!;
    [Optional] public Text? vTime;
    public Image gauge = null!;
}

/// <summary>The turn timer: its usual look, and the one of the last seconds.</summary>
public sealed class ShotTimer
{
    public Node vObj = null!;
    public List<ShotTimerInfo> vTimers = [];
}

/// <summary>One golfer's plate.</summary>
public sealed class GolferInfo
{
    public Node vObj = null!;
    public Text vName = null!;
    public Image vBGBlue = null!, vBGRed = null!;
    public CommonUserSlot vCommonUserSlot = null!;
    public UIEmoticon vEmoticon = null!;
    public Node vNetworkWarning = null!;
    public Node vClanObj = null!;
    public Text vClanName = null!;
    public ClanEmblemIcon vClanEmblem = null!;

    public GolfHole? mGolfHole { get; set; }
    public GolfHole? GetGolfHole() => mGolfHole;

    public void SetGolfHole(GolfHole pGolfHole)
    {
        mGolfHole = pGolfHole;
        var golfer = pGolfHole.aGolfer;
        var own = golfer.aUserStatus.vID == GameUserData.main.aGSN.ToString();
        vName.Value = golfer.aUserStatus.vName != "" ? golfer.aUserStatus.vName : Words.Of("Stage_Golfer_Me");
        // The own golfer is blue, and in a community replay both plates are. Red is the opposite
        // of blue, so one background shows at a time.
        vBGBlue.Node.Active = own || GameManager.IsCommunityReplay();
        vBGRed.Node.Active = !vBGBlue.Node.Active;
        vCommonUserSlot.Init(golfer.aProfile, false, false);
        vClanObj.Active = golfer.aProfile?.aUserInfo is { aClanId: not 0 };
        // Without a profile, user info or clan the method ends here. Clan name and emblem then
        // keep what an earlier golfer left in them, while vClanObj is off.
        if (golfer.aProfile?.aUserInfo is not { aClanId: not 0 } user) return;
        vClanName.Value = user.aClanName ?? "";
        vClanEmblem.Init([.. user.aClanEmblemList]);
    }

    public IEnumerator RecvEmoticon(int pCode)
    {
        yield return vEmoticon.EmoticonEnable(pCode);
    }

    public void ClearEmoticon() => vEmoticon.EmoticonClear();
}

/// <summary>Par, the strokes played, and what is left to the pin.</summary>
public sealed class ShotMainInfo
{
    const int cMarks = 5;

    public Node vObj = null!;
    public Text vTextPar = null!;
    public List<Image> vImageShot = [];
    public List<Text> vTextShot = [];
    public Image vHighlight = null!;
    public Text vTextToPin = null!;
    public Node vMainCenter = null!;
    [Optional] public Node? vSetupLeft, vSetupRight, vSetupLeftCenter, vSetupRightCenter;

    public void UpdateMainInfo(GolfMapSpec? pGolfMapSpec, GolfHole pGolfHole, bool pLastShot)
    {
        // The look of this line writes capitals.
        vTextPar.Value = $"{Words.Of("HoleInType_Par")} {pGolfMapSpec?.aPar ?? pGolfHole.aGolfRule.aPar}";
        // A hole with no stroke yet counts as the first stroke, which keeps the index below from
        // going negative.
        var turn = Math.Max(1, pGolfHole.aTurnCount);
        // From the sixth stroke on the marks count up to ten; later strokes stay on the last one.
        var first = turn > cMarks ? cMarks + 1 : 1;
        // Turn 3 gives first 1 and current 2. Turn 7 gives first 6 and current 1, the mark that
        // reads 7. Turn 12 would give 6 and is held at 4.
        var current = Math.Min(turn - first, cMarks - 1);
        for (var i = 0; i < Math.Min(cMarks, vImageShot.Count); i++)
        {
            vImageShot[i].Sprite = Assets.Load<Sprite>(i <= current ? "stage_top_shot_bg01" : "stage_top_shot_bg03");
            vTextShot[i].Value = (first + i).ToString();
            // Strokes still to come turn gray only when pLastShot is set; otherwise their numbers
            // stay white.
            vTextShot[i].Color = UIUtil.sGetFontColor(i > current && pLastShot ? UIUtil.E_FONT_COLOR.E_GRAY : UIUtil.E_FONT_COLOR.E_WHITE);
        }
        vHighlight.Node.LocalPosition = vImageShot[current].Node.LocalPosition;
        vTextToPin.Value = "";
    }

    public void SetToPin(int pToPin) => vTextToPin.Value = $"{Words.Of("BE_Distance_ToPin")}: {StageLabel.ToPin(pToPin)}";
}
