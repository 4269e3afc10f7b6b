/*
 * Fills the widgets of one club from a club object and two looked-at levels, one for upgrades and
 * one for training. SetClubInfo has to run first: it resets or sets those levels, and
 * SetAttributeText and SetSlide read them to pick the second set of figures that the club's own
 * are compared with. The popup class makes the three calls in that order on opening, on a refresh
 * and after a step of the arrows. The upgrade and event methods read only the clubs they are given
 * and ignore the looked-at levels.
 */
namespace TeeSurge;

public partial class GolfBagSinglePopup
{
    /// <summary>One club in a popup: its card, whether it can grow and for how much, and its six properties at any level.</summary>
    public sealed class GolfBagClubPopupInfo
    {
        /// <summary>
        /// Tied to TrainingClub's constant because mCurImpactLevel is also handed to that card, so
        /// both sides must agree on the value for none.
        /// </summary>
        const int cNoImpactPreview = TrainingClub.cOwnLevel;

        public GolfBagItem vClub = null!;
        /// <summary>In place of the other card where the club's training is looked at.</summary>
        public TrainingClub vTrainingClub = null!;
        [Optional] public Text? vUpgradeText, vName, vGrade, vTour, vLevelNow, vLevelNext;
        [Optional] public Node? vLevelArrow;
        [Optional] public Image? vStage;
        public Text vStatus = null!;
        public NewUIButton vCoinButton = null!;
        public NewUIButton3 vGemButton = null!;
        public GolfBagInfoSlider vPower = null!, vAccuracy = null!, vTopSpin = null!, vBackSpin = null!, vCurl = null!, vGuide = null!;
        /// <summary>
        /// Its Active flag also carries an answer: ShowTraining and ShowUpgrade switch it on only
        /// where a further level exists, and SetClubInfo and ShowArrows read it afterwards.
        /// </summary>
        public Node vArrows = null!;
        public NewUIButton vLevelUp = null!, vLevelDown = null!;
        [Optional] public Animator? vSlotAnim;
        [Optional] public Text? vImpactLevel;
        [Optional] public Node? vRent;
        [Optional] public Text? vRentTime;
        /// <summary>Buys it for good; its text is the price.</summary>
        [Optional] public NewUIButton? vKeep;
        public Color vNormalColor = Color.White, vRedColor = new(1, 0.55f, 0.47f);

        /// <summary>The level that is looked at; 0 for none.</summary>
        public int mCurClubLevel;
        /// <summary>The training level that is looked at; -1 for none.</summary>
        public int mCurImpactLevel = cNoImpactPreview;

        static GameUserData User => GameUserData.main;
        static GolfClubSpecTable Table => GolfClubSpecTable.get;

        /// <summary>
        /// The club's own level counts as no preview, just like 0. For a club at level 5, both 0
        /// and 5 give false and 6 gives true.
        /// </summary>
        bool IsPreview(GolfCustomClub pClub) => mCurClubLevel != 0 && mCurClubLevel != pClub.aLevel;

        /// <summary>The level that the numbers are compared with.</summary>
        GolfClubSpec? GetPreviewSpec(GolfCustomClub pClub, bool pStaticPopup)
        {
            // Without a preview the search below starts at the club's own level, while the
            // fallback spec is already the next one, which is null if there is none.
            var level = IsPreview(pClub) ? mCurClubLevel : pClub.aLevel;
            var spec = IsPreview(pClub) ? Table.GetSpec(pClub.aClubCode, mCurClubLevel) : pClub.aNextSpec;
            // A popup that is only looked at has no arrows, so it compares with the spec that the
            // card count reaches between this level and the last. If the table finds none, the
            // ordinary spec stands.
            if (pStaticPopup && Table.GetMaxClubSpec(pClub.aClubCode) is { } most) return Table.GetAvailableClubSpec(pClub.aClubCode, pClub.aCardCount, level, most.aLevel) ?? spec;
            return spec;
        }

        /// <summary>Status, buttons and the level that is looked at.</summary>
        /// <param name="pStaticPopup">Only to look at.</param>
        /// <param name="pKeepClubLevel">The player goes on looking at the level he chose.</param>
        public void SetClubInfo(GolfCustomClub pNowClub, bool pStaticPopup, bool pKeepClubLevel, bool pIsTraining)
        {
            // A level left over from an earlier look would otherwise leak into the preview spec,
            // the bars and the card.
            if (pStaticPopup) (mCurClubLevel, mCurImpactLevel) = (0, cNoImpactPreview);
            if (vStage) vStage.Sprite = Assets.Load<Sprite>(pNowClub.GetGrade() switch { CLUB_GRADE.HERO => "panel_violet", CLUB_GRADE.LEGEND => "panel_sun", _ => "panel_sky" });
            if (vName) vName.Value = pNowClub.aClubName;
            if (vGrade) vGrade.Value = pNowClub.GetGradeName();
            if (vTour) vTour.Value = Words.Of(pNowClub.aIsDefaultClub ? "GolfBags_Club_StarterClub" : "GolfBags_Club_TourLock", pNowClub.aGolfClubSpec.aTour);
            vUpgradeText.Show(false);
            vRent.Show(false);
            // All of these start hidden, and the methods below switch on just what applies. A
            // popup that is only looked at returns right after this and so keeps them hidden.
            vStatus.Node.Active = vCoinButton.Node.Active = vGemButton.Node.Active = vArrows.Active = false;
            if (pStaticPopup) return;
            if (pIsTraining) ShowTraining(pNowClub);
            else ShowUpgrade(pNowClub);
            // A step of the arrows passes true here, since resetting would undo the level just
            // chosen. Otherwise looking starts at the club's own level, or at none if the arrows
            // stayed closed.
            if (!pKeepClubLevel)
            {
                // The assignment sits inside the log argument, so removing the Logger call would
                // also remove the setting of the level. The same holds for the upgrade branch.
                if (pIsTraining) Logger.Log("CurImpactLevel = " + (mCurImpactLevel = vArrows.Active ? pNowClub.aImpactLevel : cNoImpactPreview));
                else Logger.Log("CurClubLevel = " + (mCurClubLevel = vArrows.Active ? pNowClub.aLevel : 0));
            }
            // Needs the final looked-at level, so it can't move above the block that sets it.
            ShowArrows(pNowClub, pIsTraining);
            if (vImpactLevel)
            {
                vImpactLevel.Node.Active = !pIsTraining;
                vImpactLevel.Value = $"(Lv.{pNowClub.aImpactLevel})";
            }
            // Comes last because a loan hides the status and price buttons that ShowUpgrade or
            // ShowTraining may just have shown.
            ShowRent(pNowClub);
        }

        void SetStatus(string pKey, params ReadOnlySpan<object?> pValues)
        {
            vStatus.Node.Active = true;
            vStatus.Value = Words.Of(pKey, pValues);
        }

        void OpenArrows()
        {
            vArrows.Active = true;
            if (vSlotAnim) vSlotAnim.Enabled = true;
        }

        void ShowTraining(GolfCustomClub pClub)
        {
            // The first match wins: tour lock, then starter club, then last level. Only a club
            // that passes all three gets arrows. A starter putter isn't stopped by the second
            // test, so it can be trained like a club that was won.
            if (User.IsLockClub(pClub.aClubType, pClub.aClubCode)) SetStatus("GolfBags_Popup_TourLock", pClub.aGolfClubSpec.aTour);
            else if (pClub.aIsDefaultClub && pClub.aClubType != GolfClubSpec.ECLUB_TYPE.PUTTER) SetStatus("GolfBags_Club_StarterClub");
            else if (pClub.aIsMaxImpactLevel) SetStatus("GolfBags_Popup_MaxUpgrade");
            else
            {
                OpenArrows();
                var slot = User.aTraining.GetSlotByClubCode(pClub.aClubCode);
                // A negative index means that the club sits in no training slot. Slots count from
                // 0 but are shown from 1, so index 0 reads as slot 1.
                if (slot < 0) SetStatus("Training_SlotPopup_Desc_04");
                else SetStatus("Training_SlotPopup_Desc_03", slot + 1);
            }
        }

        void ShowUpgrade(GolfCustomClub pClub)
        {
            if (User.IsLockClub(pClub.aClubType, pClub.aClubCode)) SetStatus("GolfBags_Popup_TourLock", pClub.aGolfClubSpec.aTour);
            else if (pClub.aIsDefaultClub) SetStatus("GolfBags_Club_StarterClub");
            else if (pClub.aIsMaxLevel) SetStatus("GolfBags_Popup_MaxUpgrade");
            else if (pClub.aNextSpec is not { } next) Logger.LogError("???");
            else
            {
                // With 7 cards of the 10 that the next level costs, the status asks for 3 more.
                // The arrows open in either case, so higher levels can be looked at before the
                // cards are there.
                if (pClub.aIsEnoughCard) ShowPrice(next.aCoinCost);
                else SetStatus("GolfBags_Popup_CollectMore", next.aCardCost - pClub.aCardCount);
                OpenArrows();
            }
        }

        void ShowPrice(int pCoins)
        {
            vUpgradeText.Show(true);
            if (vCoinButton.vText) vCoinButton.vText.Value = Words.Of(pCoins);
            vCoinButton.UpdateIcon(BUTTON_ICON_TYPE.COIN);
            var canPay = User.CanPay(pCoins, GameUserData.PAY_TYPE.COIN);
            // Gems are worked out only when the coins fall short, so 0 stands both for a price
            // that coins cover and for one without an exchange. Either way the coin button is
            // shown, disabled in the second case.
            var gems = canPay ? 0 : CoinExchangeSpecTable.get.GetExchangeGem(User.aMaxTour, pCoins);
            if (gems < 1)
            {
                vCoinButton.Node.Active = true;
                // One that can't be paid still tells what is missing.
                vCoinButton._SetButtonByState(canPay ? BUTTON_STATE.NORMAL : BUTTON_STATE.DISABLE, canPay);
                return;
            }
            vGemButton.Node.Active = true;
            if (vGemButton.vText)
            {
                vGemButton.vText.Value = Words.Of(gems);
                // Too few gems only turn the price red. The button isn't disabled here, because
                // the request hands Pay a callback that leaves for the shop.
                vGemButton.vText.Color = User.CanPay(gems, GameUserData.PAY_TYPE.GEM) ? vNormalColor : vRedColor;
            }
            // Keeps the coin price in view beside the gems that replace it.
            if (vGemButton.vPrevText) vGemButton.vPrevText.Value = Words.Of(pCoins);
        }

        void ShowArrows(GolfCustomClub pClub, bool pIsTraining)
        {
            // Upgrades and training share the rules below and differ only in which three levels
            // they compare.
            var (own, most, shown) = pIsTraining ? (pClub.aImpactLevel, pClub.aMaxImpactLevel, mCurImpactLevel) : (pClub.aLevel, pClub.aMaxLevel, mCurClubLevel);
            if (vArrows.Active)
            {
                // At own level 5 of 10, looking at 5 leaves only the way up, 7 leaves both ways
                // and 10 only the way down. Looking never goes below the club's own level.
                vLevelUp.SetButtonActive(shown < most, true);
                vLevelDown.SetButtonActive(own < shown, true);
            }
            if (vLevelNow) vLevelNow.Value = own.ToString();
            if (vLevelNext) vLevelNext.Value = shown.ToString();
            // With nothing looked at, the shown level is 0 or -1 and thus below the club's own, so
            // the second number and its arrow stay hidden.
            vLevelNext.Show(shown > own);
            vLevelArrow.Show(shown > own);
        }

        void ShowRent(GolfCustomClub pClub)
        {
            vRent.Show(pClub.rentGolfClub != null);
            // In a layout without the rent block, a club on loan keeps the status and buttons that
            // were chosen before.
            if (!vRent || pClub.rentGolfClub == null) return;
            ShowRentTime(pClub);
            if (vKeep is { vText: { } price } && ExperienceOfferSpecTable.get.GetSpec(pClub.aClubCode) is { } offer) price.Value = offer.GetPrice();
            vCoinButton.Node.Active = vGemButton.Node.Active = vStatus.Node.Active = false;
            vUpgradeText.Show(false);
        }

        public void ShowRentTime(GolfCustomClub pClub)
        {
            // Separate from ShowRent so that the popup can renew the countdown alone, without
            // redrawing the buttons.
            if (vRentTime && pClub.rentGolfClub is { } rent) vRentTime.Value = StringBuilderUtil.get.GetTimeLeft(rent.aEndDateTime - TimeUtil.ServerUtcNow);
        }

        public void SetAttributeText(GolfCustomClub pNowClub, bool pStaticPopup, bool pCallFromUpgrade, bool pCallFromTrainingLevelUp, bool pIsTraining)
        {
            var impact = pNowClub.GetImpactUI();
            // A training level moves nothing but accuracy, so the other five rows are left as they
            // stand.
            if (pCallFromTrainingLevelUp)
            {
                vAccuracy.SetText(pNowClub.GetNextImpactUI(), impact, true, true);
                vAccuracy.SetLevelText(pNowClub.aNextImpactLevel);
                return;
            }
            var spec = pNowClub.aGolfClubSpec;
            // Null turns into 0 in the rows below, which happens when the cards don't suffice and
            // no other level is looked at. Training compares the spec with itself, since the club
            // level doesn't change there.
            var next = pIsTraining ? spec : pNowClub.aIsEnoughCard || IsPreview(pNowClub) ? GetPreviewSpec(pNowClub, pStaticPopup) : null;
            vPower.SetText(next?.aPowerYd ?? 0, spec.aPowerYd, false, pCallFromUpgrade);
            // Accuracy follows the training level and not the club level, so an upgrade passes the
            // same figure twice and shows no gain.
            if (pIsTraining) vAccuracy.SetText(pNowClub.GetImpactUI(GetShownImpactLevel(pNowClub)), impact, true, false);
            else vAccuracy.SetText(impact, impact, true, pCallFromUpgrade);
            vTopSpin.SetText(next?.aTopSpin ?? 0, spec.aTopSpin, false, pCallFromUpgrade);
            vBackSpin.SetText(next?.aBackSpin ?? 0, spec.aBackSpin, false, pCallFromUpgrade);
            vCurl.SetText(next?.aCurl ?? 0, spec.aCurl, false, pCallFromUpgrade);
            vGuide.SetText(next?.aGuideUI ?? 0, spec.aGuideUI, false, pCallFromUpgrade);
            vAccuracy.SetLevelText(pNowClub.aImpactLevel);
        }

        /// <summary>
        /// Looking at the club's own training level already compares with the next one. With own
        /// level 3 and next level 4, none gives 3, a looked-at 3 gives 4, and 6 stays 6.
        /// </summary>
        int GetShownImpactLevel(GolfCustomClub pClub) => mCurImpactLevel == cNoImpactPreview ? pClub.aImpactLevel : Math.Max(pClub.aNextImpactLevel, mCurImpactLevel);

        /// <summary>
        /// Takes the figures before and after from two club objects, the later one first, and
        /// touches accuracy alone.
        /// </summary>
        public void SetAttributeText_Event(GolfCustomClub pPrevClub, GolfCustomClub pNextClub)
        {
            vAccuracy.SetText(pNextClub.GetImpactUI(), pPrevClub.GetImpactUI(), true, true);
            vAccuracy.SetLevelText(pNextClub.aImpactLevel);
        }

        public void SetSlide(GolfCustomClub pNowClub, bool pStaticPopup, bool pIsTraining, bool pIsLongDriver)
        {
            // The last level's values are the full length of the bars, so without that spec
            // nothing can be scaled and the bars stay as they were.
            if (Table.GetMaxClubSpec(pNowClub.aClubCode) is not { } most)
            {
                Logger.LogError("lMaxClub Null!");
                return;
            }
            var now = pNowClub.aGolfClubSpec;
            // Null means that there is nothing to compare, and each second value becomes 0. In
            // training the club's own spec stands in, so five bars show no difference while
            // accuracy gets a figure from the training level.
            var next = pIsTraining ? mCurImpactLevel == cNoImpactPreview ? null : now
                : IsPreview(pNowClub) || pNowClub.aIsEnoughCard ? GetPreviewSpec(pNowClub, pStaticPopup) ?? now : null;
            var nextImpact = next == null ? 0 : pNowClub.GetImpactSlideValue(vAccuracy, pIsTraining ? GetShownImpactLevel(pNowClub) : -1);
            // The fourth argument grows by 0.1 from bar to bar, with accuracy last at 0.5. In
            // training accuracy takes 0 and its closing flag is true, while that of the other five
            // turns false.
            vPower.Init(most.aPowerSlideValue, next?.aPowerSlideValue ?? 0, now.aPowerSlideValue, 0, !pIsTraining);
            vAccuracy.Init(pNowClub.GetMaxImpactSlideValue(vAccuracy), nextImpact, pNowClub.GetImpactSlideValue(vAccuracy), pIsTraining ? 0 : 0.5f, pIsTraining || pIsLongDriver);
            vTopSpin.Init(most.aTopSpinSlideValue, next?.aTopSpinSlideValue ?? 0, now.aTopSpinSlideValue, 0.1f, !pIsTraining);
            vBackSpin.Init(most.aBackSpinSlideValue, next?.aBackSpinSlideValue ?? 0, now.aBackSpinSlideValue, 0.2f, !pIsTraining);
            vCurl.Init(most.aCurlSlideValue, next?.aCurlSlideValue ?? 0, now.aCurlSlideValue, 0.3f, !pIsTraining);
            vGuide.Init(most.aGuideSlideValue, next?.aGuideSlideValue ?? 0, now.aGuideSlideValue, 0.4f, !pIsTraining);
        }

        /// <summary>Before the upgrade show raises them.</summary>
        public void SetUpgradeSlide(GolfCustomClub pNowClub, bool pCallFromTrainingLevelUp)
        {
            if (Table.GetMaxClubSpec(pNowClub.aClubCode) is not { } most)
            {
                Logger.LogError("lMaxClub Null!");
                return;
            }
            float impact = pNowClub.GetImpactSlideValue(vAccuracy), mostImpact = pNowClub.GetMaxImpactSlideValue(vAccuracy);
            if (pCallFromTrainingLevelUp)
            {
                vAccuracy.SetUpgradeSlide(mostImpact, pNowClub.GetNextImpactSlideValue(vAccuracy), impact);
                return;
            }
            var now = pNowClub.aGolfClubSpec;
            // At the last level there is no next spec, so the bars get equal start and end values
            // and don't rise.
            var next = pNowClub.aNextSpec ?? now;
            vPower.SetUpgradeSlide(most.aPowerSlideValue, next.aPowerSlideValue, now.aPowerSlideValue);
            vAccuracy.SetUpgradeSlide(mostImpact, impact, impact);
            vTopSpin.SetUpgradeSlide(most.aTopSpinSlideValue, next.aTopSpinSlideValue, now.aTopSpinSlideValue);
            vBackSpin.SetUpgradeSlide(most.aBackSpinSlideValue, next.aBackSpinSlideValue, now.aBackSpinSlideValue);
            vCurl.SetUpgradeSlide(most.aCurlSlideValue, next.aCurlSlideValue, now.aCurlSlideValue);
            vGuide.SetUpgradeSlide(most.aGuideSlideValue, next.aGuideSlideValue, now.aGuideSlideValue);
        }
    }
}
