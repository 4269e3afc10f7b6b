/*
 * Init fills the trophy screen from a reward's history and starts it, or reports the end at once
 * when there is no history. AllowClick opens the tap after vWaitClickTime, OnClickClose takes the
 * first tap that counts, and Close plays the way out, runs the caller's action and destroys the
 * node. mClickAble and mAction carry the state between these steps.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The trophy of a championship that is over: it spins in, and a tap leads on to its bag.</summary>
public sealed class ChampionShipTrophyEffect : Component
{
    /// <summary>
    /// Indexed by the number of the trophy type, so the order must follow CHAMPS_TROPHY_TYPE.
    /// </summary>
    static readonly string[] sTitles = ["Champion", "Second", "Third", "TopTen", "Final", "Opening"];

    const float cSize = 100;

    /// <summary>Holds the cup.</summary>
    public Node vCup = null!;
    public Image vMedal = null!;
    public Text vTitle = null!, vName = null!, vDivision = null!;
    public Image vDivisionIcon = null!;
    public Node vTap = null!, vShow = null!;
    public UIAnimControl vAnimControl = null!;
    /// <summary>Until a tap counts, and from the tap until the trophy is gone.</summary>
    public float vWaitClickTime = 4, vWaitDisappearTime = 0.5f;

    Action? mAction;
    bool mClickAble;

    public void Init(HttpPacketGetChampsReward pReward, Action pEnd)
    {
        mAction = pEnd;
        if (pReward.vHistory is not { } history)
        {
            Node.Active = false;
            pEnd();
            return;
        }
        CustomHistoryData end = new(history);
        if (end.aDivision < 1) Logger.LogError("aDivision is 0");
        // A division below 1 is logged and then shown as 1, since the sprite, the shield and the
        // name are picked by a number from 1 to 4.
        var division = Math.Clamp(end.aDivision, 1, 4);
        ShowCup(end.vTrophyType, division);
        vDivisionIcon.Sprite = Assets.Load<Sprite>($"division_{division}");
        vMedal.Show(end.vTrophyType <= CHAMPS_TROPHY_TYPE.RANK_3);
        // The sprite's number is one above the type's, so type number 0 takes medal_1.
        if (end.vTrophyType <= CHAMPS_TROPHY_TYPE.RANK_3) vMedal.Sprite = Assets.Load<Sprite>($"medal_{(int)end.vTrophyType + 1}");
        vTitle.Value = Words.Of("ChampsTrophy_" + sTitles[(int)end.vTrophyType]);
        vName.Value = Words.Of(ChampionShipAssetSpecTable.get.GetSpec(end.aId)?.aChampsName ?? "");
        vDivision.Value = Words.Of("Championship_DivisionName", Words.Of(ChampionShipIcon.GetKey(division)));
        Node.Active = true;
        mClickAble = vTap.Active = false;
        // Whatever moves begins with being switched on.
        vShow.Active = false;
        vShow.Active = true;
        vAnimControl.ActivateAnim();
        Sounds.Play("FE_champ_trophy");
        Run(AllowClick());
    }

    void ShowCup(CHAMPS_TROPHY_TYPE pType, int pDivision)
    {
        // The children are copied first, so that destroying them can't disturb the walk.
        foreach (var old in vCup.Children.ToArray()) Destroy(old);
        if (Layouts.Create("modes/trophy", vCup) is not { } cup) return;
        cup.LocalScale = new(cSize);
        var metal = Assets.Load<Material>($"trophy/metal_{(int)pType}")!;
        // A mesh gets the new metal only if trophy/metal_0 is its single material; one with
        // several materials keeps them.
        foreach (var view in cup.AllBelow<MeshView>())
            if (view.Shared is [{ Name: "trophy/metal_0" }]) view.Shared = [metal];
        cup.Child("Shield")!.Get<MeshView>()!.Shared = [Assets.Load<Material>($"trophy/shield_{pDivision}")!];
        cup.Child("Emblem")!.Get<SpriteView>()!.Sprite = Assets.Load<Sprite>($"division_{pDivision}");
    }

    IEnumerator AllowClick()
    {
        yield return Wait.Seconds(vWaitClickTime);
        mClickAble = vTap.Active = true;
    }

    public void OnClickClose()
    {
        if (!mClickAble) return;
        // Cleared before the way out begins, so a second tap can't start Close again.
        mClickAble = vTap.Active = false;
        Run(Close());
    }

    IEnumerator Close()
    {
        vAnimControl.DeactivateAnim();
        yield return Wait.Seconds(vWaitDisappearTime);
        // Taken out of the field before the call, so the action runs once at most.
        var action = mAction;
        mAction = null;
        action?.Invoke();
        Destroy(Node);
    }
}
