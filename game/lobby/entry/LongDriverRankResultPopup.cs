/*
 * Shows the table of a finished long drive season, with a bag for each place that brings one. Init
 * stores its arguments, fills the list, looks for the player by GSN and scrolls to that row.
 * ShowBag serves the rows as well as the player's own bag, and its answer for the latter picks the
 * button's text. aClose is false from Init until OnDeactiveEnd, so a holder of the popup can tell
 * when it has gone.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A season of the long drive is over: its table, and the bag that the player's place brings.</summary>
public sealed class LongDriverRankResultPopup : BasePopup
{
    public ListState vLongDriverRewardRankList = null!;
    public Text vPlace = null!, vTextButton = null!;
    public Image vBag = null!;

    public LongDriverRewardRankSpec? aLongDriverRewardRankSpec { get; private set; }
    public List<LDRankerProfile> aLongDriverRankers { get; private set; } = [];
    public long aUserGSN { get; private set; }
    /// <summary>It is gone, not only asked to go.</summary>
    public bool aClose { get; private set; }

    public void Init(LongDriverRewardRankSpec pRewards, LongDriverAssetSpec pAsset, List<LDRankerProfile> pRankers, long pUserGSN)
    {
        (aLongDriverRewardRankSpec, aLongDriverRankers, aUserGSN, aClose) = (pRewards, pRankers, pUserGSN, false);
        ActivePopup();
        Sounds.Play("FE_popup_challenge_ranking");
        Node? own = null;
        vLongDriverRewardRankList.Fill(pRankers, (row, ranker) =>
        {
            UILongDriverStart.Fill(row, ranker, ranker.aRank);
            ShowBag(row.Child("Bag")!.Get<Image>()!, ranker.aRank);
            if (ranker.aGSN == pUserGSN) own = row;
        });
        // A player who isn't among the rankers gets place 0, which shows a dash and no bag; own
        // then stays null, and the list isn't scrolled.
        var place = pRankers.Find(ranker => ranker.aGSN == pUserGSN)?.aRank ?? 0;
        vPlace.Value = place > 0 ? StringBuilderUtil.get.GetPlace(place) : "-";
        vTextButton.Value = Words.Of(ShowBag(vBag, place) ? "BE_LongDriver_Result_Bag_Open" : "BE_LongDriver_Result_Continue");
        if (own != null) vLongDriverRewardRankList.ScrollTo(own);
    }

    /// <summary>
    /// Returns whether the place brings a bag with a picture. It reads aLongDriverRewardRankSpec,
    /// so Init has to set that before it fills the list.
    /// </summary>
    bool ShowBag(Image pBag, int pPlace)
    {
        // Places count from 1 and the boxes from 0: place 3 reads index 2. Place 0 asks for index
        // -1, and ElementAtOrDefault answers that, like a place beyond the last box, with the
        // default instead of throwing.
        var picture = GolfBoxSpecTable.get.GetSpec(aLongDriverRewardRankSpec!.aItemBox.ElementAtOrDefault(pPlace - 1))?.GetSpriteName();
        pBag.Node.Active = picture != null;
        if (picture != null) pBag.Sprite = Assets.Load<Sprite>(picture);
        return picture != null;
    }

    public void OnDeactiveEnd() => aClose = true;

    public void Sample()
    {
        string[] names = ["Zoe", "Kenji", "Freya", "Mia", "Walter", "Bruno", "Aino", "Pedro", "Chaewon", "Somchai79", "Ingrid", "Tom"];
        var own = GameUserData.main.aGSN;
        // The fourth name, at index 3, gets the player's own GSN, so that one row is found as the
        // own one; the others get negative numbers.
        List<LDRankerProfile> rankers = [.. names.Select((name, i) => new LDRankerProfile { aGSN = i == 3 ? own : -1 - i, aNickname = name, aClanId = i % 3 == 1 ? 0 : 1, aClanName = i % 3 == 1 ? "" : "Lake Herons", aClanEmblem = [4, 2, 3, 5], aScore = 341_200 - i * 3_300 })];
        for (var i = 0; i < rankers.Count; i++) rankers[i].SetRank(i + 1);
        const int best = 11400101, good = 11300101;
        Init(new(new() { aItemBox1 = best, aItemBox2 = best, aItemBox3 = best, aItemBox4 = good, aItemBox5 = good, aItemBox6 = good }), new(new()), rankers, own);
    }
}
