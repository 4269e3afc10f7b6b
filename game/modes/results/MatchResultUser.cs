/*
 * Shows one golfer's side of a result: name, trophies and clan first, then what the match gave or
 * took. Init has to come first, because it stores the hole and switches the forfeit, gold and
 * bubble nodes off; the other methods switch them on again as the result is told. The trophy and
 * gold counts do nothing while no hole is stored.
 */
namespace TeeSurge;

/// <summary>One golfer on a result page, with what the match changed for him.</summary>
public sealed class MatchResultUser : Component
{
    const float cGoldAfter = 1;

    public CommonUserSlot vCommonUserSlot = null!;
    public Image vPicture = null!;
    public UIEmoticon vEmoticon = null!;
    public Text vName = null!, vTrophy = null!, vAddTrophy = null!, vBubble = null!, vClanName = null!, vAddTrophyClan = null!;
    public UITextNumAnim vTrophyTextAnim = null!;
    public UITextKMAnim vGoldTextAnim = null!;
    public ClipPlayer vTrophyUp = null!, vTrophyDown = null!;
    public ClanEmblemIcon vClanEmblem = null!;
    /// <summary>What a golfer has only sometimes; each enters by itself when it is switched on.</summary>
    public Node vAnimWinner = null!, vAnimAddTrophy = null!, vAddTrophyClanObj = null!, vGoldAnim = null!, vAnimForfeit = null!, vBubbleObj = null!, vClanObj = null!;

    public GolfHole? aGolfHole { get; private set; }

    public void Init(GolfHole? pHole, bool pWinner, int pAddTrophy, int pAddTrophyClan, bool pIsDraw)
    {
        aGolfHole = pHole;
        // Null hides the whole node and leaves its old texts alone; the stored null also stops the
        // later counts.
        Node.Active = pHole != null;
        if (pHole == null) return;
        var golfer = pHole.aGolfer;
        vCommonUserSlot.Init(golfer.aProfile, false, false);
        vName.Value = golfer.aUserStatus.vName != "" ? golfer.aUserStatus.vName : Words.Of("Stage_Golfer_Me");
        // The trophies arrive as text, and what can't be read as a number counts as 0.
        vTrophy.Value = Words.Of(long.TryParse(golfer.aUserStatus.vTrophies, out var trophies) ? trophies : 0);
        var user = golfer.aProfile?.aUserInfo;
        vClanObj.Active = user is { aClanId: not 0 };
        if (user is { aClanId: not 0 })
        {
            vClanName.Value = user.aClanName ?? "";
            vClanEmblem.Init([.. user.aClanEmblemList]);
        }
        vAnimAddTrophy.Active = !pIsDraw && pAddTrophy != 0;
        // The sign comes from pWinner alone, so the amount is expected without one: 12 reads +12
        // or -12.
        vAddTrophy.Value = pWinner ? $"+{pAddTrophy}" : $"-{pAddTrophy}";
        vAddTrophyClanObj.Active = pWinner && pAddTrophyClan > 0;
        vAddTrophyClan.Value = $"+{pAddTrophyClan}";
        vAnimWinner.Active = pWinner;
        vAnimForfeit.Active = vGoldAnim.Active = vBubbleObj.Active = false;
        vEmoticon.EmoticonClose();
    }

    /// <summary>From what the golfer had, never below nothing.</summary>
    public void SetTrophyAnimate(bool pWinner, int pDelta, Action? pAction = null)
    {
        // Leaves without calling pAction. A change of 0 still starts the count and passes pAction
        // on; only the clips stay still.
        if (aGolfHole == null) return;
        vTrophyTextAnim.SetAnimate(false, pWinner ? pDelta : -pDelta, pAction: pAction);
        if (pDelta != 0) (pWinner ? vTrophyUp : vTrophyDown).Play();
    }

    public void SetGoldAnimate(bool pWinner, int pDelta, Action? pAction = null)
    {
        // Here a change of 0 ends it too, again without calling pAction.
        if (aGolfHole == null || pDelta == 0) return;
        // Off and on again, so that it enters anew even when it is still showing.
        vGoldAnim.Active = false;
        vGoldAnim.Active = true;
        vGoldTextAnim.SetAnimate(false, pWinner ? pDelta : -pDelta, 0, cGoldAfter, pAction);
    }

    public void SetForfeit()
    {
        vAnimForfeit.Active = true;
        vPicture.Material = Assets.Load<Material>("ui/gray");
    }

    public void SetBubbleText(string pText)
    {
        vBubbleObj.Active = false;
        vBubble.Value = pText;
        vBubbleObj.Active = true;
    }

    public void RecvEmoticon(int pCode) => Run(vEmoticon.EmoticonEnable(pCode));
}
