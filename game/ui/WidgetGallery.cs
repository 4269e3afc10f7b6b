/*
 * Creates one page layout at a time and fills whatever widgets it finds there with sample data.
 * Show destroys the old page, builds the new one and hands it to Fill, which tries each kind of
 * widget and passes over those that the page lacks. The remaining methods open popups or play the
 * reward effect; the two popups are kept in fields and used again, while Fly needs a page that is
 * already shown.
 */
namespace TeeSurge;

/// <summary>What screens are made of, one page a family, with samples to try.</summary>
public sealed class WidgetGallery : Component
{
    const int cReward = 1250;

    public Node vPage = null!;
    public int[] vClubs = [], vBalls = [], vBags = [];
    Node? mShown;
    FreeGoldPopup? mPopup;
    FreeGoldPopup_Review? mReview;

    public void Sample() => Show("widget/pages/buttons");

    public void Show(string page)
    {
        Destroy(mShown);
        mShown = Layouts.Create(page, vPage);
        if (mShown) Fill(mShown);
    }

    void Fill(Node pPage)
    {
        Each<CommonClubSlot>(vClubs, (slot, code) =>
        {
            // The last two digits of the code make the sample number: a code ending in 07 gives
            // 21.
            slot.InitNew(code, code % 100 * 3);
            if (slot.Node.Child("Art") is { } art && GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(code, 1)) is { } club)
                slot.Node.Add<ClubEffectSetter>().Init(art, code, club.aEffectNameList, false);
        });
        Each<CommonBallSlot>(vBalls, (slot, code) => slot.Init(code, code % 10 * 12));
        Each<CommonBagSlot>(vBags, (slot, code) => slot.Init(code));
        // Built for each page, even one without reward slots, so vBalls, vClubs and vBags must
        // each hold an entry or the index from the end throws.
        GameNetworkProtocol.RewardData[] rewards =
        [
            new(GameNetworkProtocol.REWARD_TYPE.COIN, 0, 12500), new(GameNetworkProtocol.REWARD_TYPE.GEM, 0, 80), new(GameNetworkProtocol.REWARD_TYPE.PASS_POINT, 0, 15),
            new(GameNetworkProtocol.REWARD_TYPE.GOLFBALL, vBalls[^1], 9), new(GameNetworkProtocol.REWARD_TYPE.GOLFCLUB, vClubs[^1], 4), new(GameNetworkProtocol.REWARD_TYPE.GOLFBOX, vBags[^1], 1),
        ];
        Each<CommonRewardSlot>([0, 1, 2, 3, 4, 5], (slot, i) => slot.Init(rewards[i]));
        // The one number serves as division, trophies and, divided by 3, as aGSN: 1002 gives 334.
        Each<CommonUserSlot>([0, 1002, 1005, 1008, 1011], (slot, division) => slot.Init(
            new GameNetworkProtocol.UserProfile { aUserInfo = new() { aGSN = division / 3, aCurrentLeague = $"1,{division},1" }, aAccumRecord = new() { aTotalTrophies = division } }, false));
        Each<UIWeatherIcon>([1, 2], (icon, type) => icon.Init(type));
        Each<UICommonNotice>([3, 12, 128], (badge, count) => badge.UpdateCount(count));
        Each<OptionItemBase>([0, 1, 2], (row, i) =>
        {
            // A choice runs over all three rows again, selecting the chosen one and clearing the
            // others, so they act as a single choice.
            row.Init(i, i == 1, chosen => Each<OptionItemBase>([0, 1, 2], (each, place) => each.SetSelect(place == chosen)));
            if (i == 1) row.SetSelect(false);
        });
        Each<HorizonSnapCustom>([0], (carousel, _) => carousel.Init(null, 1));
        // The layout decides by name which buttons are shown as disabled; renaming such a node
        // makes its button active here.
        foreach (var button in pPage.AllBelow<BaseButton>())
            if (button.Node.Name.StartsWith("Disabled")) button.SetButtonActive(false, true);

        void Each<T>(ReadOnlySpan<int> pValues, Action<T, int> pFill) where T : Component
        {
            // Pairs widgets with values in the order found and stops at the shorter list: three
            // slots and five codes use the first three codes, and surplus slots stay as laid out.
            var found = pPage.AllBelow<T>();
            for (var i = 0; i < found.Count && i < pValues.Length; i++) pFill(found[i], pValues[i]);
        }
    }

    public void OpenBox() => UIPopupComm.MessageBox("Do you want to replace the driver in this bag?", pThirdCallback: _ => { }, pTitle: "Replace club", pButtonText: "Replace");
    public void OpenAlert() => AlertUI.ShowInlineNotice("The course closes for maintenance in 30 minutes.");

    public void AskToQuit() => UIPopupComm.AskToQuit(Host.Quit);

    public void OpenPopup()
    {
        if (Open(ref mPopup, "popup/FreeGoldPopup") is { } popup) popup.Init(null);
    }

    public void OpenStack()
    {
        // The order of calls stacks them: each popup is opened after the one that it should cover.
        OpenPopup();
        if (Open(ref mReview, "popup/FreeGoldPopup_Review") is { } popup) popup.Init();
        OpenBox();
    }

    static T? Open<T>(ref T? rPopup, string pPath) where T : BasePopup
    {
        // Creates the popup just when the field holds no living one, and needs both the template
        // and the popup layer; otherwise the field stays empty and the result is null.
        if (!rPopup && Layouts.Template(pPath)?.Get<T>() is { } template && Node.Find("Canvas_03_00(PopupLayer)") is { } layer) rPopup = ObjectUtil.InstantiatePopup(template, layer);
        // A kept popup is moved to the last place again, since others may have been opened after
        // it.
        if (rPopup) rPopup.Node.Place = int.MaxValue;
        return rPopup;
    }

    /// <summary>Lets a reward fly from its button into the counter of that name.</summary>
    public void Fly(GameNetworkProtocol.REWARD_TYPE pType)
    {
        // The names come from the enum: GEM needs a child "CounterGEM" to fly to and "FlyGEM" to
        // start from. If either is missing, nothing happens.
        if (RewardEffectMgr.instance is not { } rewards || !mShown || mShown.Child($"Counter{pType}") is not { } counter || mShown.Child($"Fly{pType}") is not { } button) return;
        rewards.ShowRewardEffectNew(12, 16, pType, REWARD_EFFECT_SETUP.MAIN_MENU, [button], null, counter.Child("Icon"), null);
        // The counter node must carry a UITextNumAnim, or this throws. The wait holds the counting
        // back for 0.8 after the effect has been started.
        counter.Get<UITextNumAnim>()!.SetAnimate(false, cReward, pWaitTime: 0.8f);
    }
}
