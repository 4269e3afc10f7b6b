/*
 * Fills one row of a ranking with place, name, clan, score and portrait, and handles the taps on
 * it. Init sets the whole row and clears its bag, so a caller that wants a bag shown calls
 * SetReward afterwards. The tap handlers act on what these two stored last.
 */
namespace TeeSurge;

/// <summary>A golfer in a league, or in the ranking of all.</summary>
public sealed class RankingListItem : Component
{
    public enum EScoreType { Coin, Trophy }

    public GolferRow vRow = null!;
    public Node vIconCoin = null!, vIconScore = null!, vRewardObj = null!, vClanObj = null!;
    public Image vIconBox = null!;
    public ClanEmblemIcon vClanEmblem = null!;
    /// <summary>Behind the medals of the first places.</summary>
    public Node[] vEffectRank = [];

    RankerProfile? mRanker;
    bool mShowProfile = true;
    int mRewardBoxId;
    Action<long>? mOnClickDelegate;

    /// <summary>
    /// False before the first Init, when there is no ranker to compare.
    /// </summary>
    bool IsMine => mRanker?.aGSN == GameUserData.main.aGSN;

    /// <param name="pShowProfile">A tap leads to the golfer's profile.</param>
    public void Init(long pRank, RankerProfile pRanker, EScoreType pScoreType, bool pShowProfile, Action<long>? pOnClickDelegate)
    {
        (mRanker, mShowProfile, mOnClickDelegate) = (pRanker, pShowProfile, pOnClickDelegate);
        var user = GameUserData.main;
        var clan = IsMine ? user.aMyDetailClanUserProfile?.aClanInfoData : null;
        // The own row takes its clan from the local user data, not from the ranker's entry. For
        // others a clan id of 0 means no clan, which gives an empty name and no emblem.
        var (name, emblem) = IsMine ? (clan?.aClanName ?? "", clan?.aEmblemValues) : pRanker.aClanId != 0 ? (pRanker.aClanName ?? "", [.. pRanker.aClanEmblemList]) : ("", null);
        vRow.Init((int)pRank, pRanker.aNickname ?? "", name, pScoreType == EScoreType.Trophy ? Words.Of(pRanker.aScore) : StringBuilderUtil.get.GetCoinKM(pRanker.aScore), IsMine);
        // Place 1 lights index 0; a place beyond the array lights none.
        for (var i = 0; i < vEffectRank.Length; i++) vEffectRank[i].Active = pRank == i + 1;
        vIconCoin.Show(pScoreType == EScoreType.Coin);
        vIconScore.Show(pScoreType == EScoreType.Trophy);
        vClanObj.Show(name != "");
        // An emblem needs exactly four values; with another count it is hidden, while the clan's
        // name can still show.
        vClanEmblem.Show(emblem is { Length: 4 });
        if (emblem is { Length: 4 }) vClanEmblem.Init(emblem);
        if (IsMine) vRow.vFace.Init(user.aProfile, false);
        else vRow.vFace.Init(pRanker);
        SetReward(0);
    }

    /// <summary>The bag of the place; 0 for none.</summary>
    public void SetReward(int pBoxId)
    {
        mRewardBoxId = pBoxId;
        // An id without a spec, or a spec without a sprite name, hides the reward instead of
        // loading a picture.
        var sprite = GolfBoxSpecTable.get.GetSpec(pBoxId)?.GetSpriteName();
        vRewardObj.Show(!string.IsNullOrEmpty(sprite));
        if (!string.IsNullOrEmpty(sprite)) vIconBox.Sprite = Assets.Load<Sprite>(sprite);
    }

    public void OnClickReward()
    {
        if (mRewardBoxId != 0) FrontPopupMgr.ShowBoxInfoNobtnPopup(mRewardBoxId, Words.Of("Championship_Tab_Rewards"), false, null);
    }

    public void OnClickRanker()
    {
        // Without a callback, as in a league's table, the tap does nothing.
        if (mShowProfile && mRanker != null) mOnClickDelegate?.Invoke(mRanker.aGSN);
    }
}
