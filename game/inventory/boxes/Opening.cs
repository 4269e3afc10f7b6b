namespace TeeSurge;

/// <summary>One bag on its way to the player: what comes out of it, and what is owed when the show is over.</summary>
sealed class Opening(GolfRewardList? rewards, FinalAfterReward? final, int grade, Action? end)
{
    Action? mEnd = end;
    bool mIsWritten, mIsTold;

    public int Grade => grade;
    /// <summary>Which bag it is, if it was in a slot.</summary>
    public int Code { get; init; }
    /// <summary>Without the pass points, which have a place of their own.</summary>
    public List<RewardData> Rows { get; } = [.. rewards?.aRewardList.Skip(IsPass(rewards) ? 1 : 0) ?? []];
    public RewardData? PassPoints { get; } = IsPass(rewards) ? rewards!.aRewardList[0] : null;
    /// <summary>What the player has after the bag, and after a choice.</summary>
    public List<FinalAfterReward?> Finals { get; } = [final];
    /// <summary>The slot that the bag comes out of, 0 to 3; anything else is above the screen.</summary>
    public float Start { get; init; } = 1.5f;
    public bool IsOfSlot => Start is 0 or 1 or 2 or 3;
    /// <summary>The layout of the bag, instead of the one of its grade.</summary>
    public string? Bag { get; init; }
    /// <summary>The session had the totals before the show.</summary>
    public bool IsAlreadyAdded { get; init; }
    /// <summary>The bag for holes that were finished.</summary>
    public bool IsPinBag { get; init; }
    public int GemCost { get; init; }
    public int GoldCost { get; init; }

    public int BestGrade => Rows.Select(RewardFace.GradeOf).DefaultIfEmpty().Max();

    static bool IsPass(GolfRewardList? rewards) => rewards is { aRewardList: [{ aRewardType: REWARD_TYPE.PASS_POINT }, ..] };

    /// <summary>What the player has now, shown or not.</summary>
    /// <param name="isSeen">Then coins and gems fly into the top bar.</param>
    public void Write(bool isSeen)
    {
        if (mIsWritten) return;
        mIsWritten = true;
        var user = GameUserData.main;
        foreach (var totals in Finals)
            if (totals != null) user.UpdateAfterReward(totals);
        if (!isSeen || IsAlreadyAdded || Finals is [null]) return;
        foreach (var type in (REWARD_TYPE[])[REWARD_TYPE.COIN, REWARD_TYPE.GEM])
            Rewards.Fly(type, (int)Math.Min(int.MaxValue, Rows.Where(r => r.aRewardType == type).Sum(r => (long)r.aCount)));
    }

    /// <summary>Whoever may choose one more club must see which ones the bag has just given him.</summary>
    public void TakeClubs()
    {
        foreach (var club in Finals[0]?.aGolfClubDic?.aClubDic.Values ?? Enumerable.Empty<GolfClub>()) GameUserData.main.aGolfInven.UpdateClub(club);
    }

    public void TellTutorial()
    {
        if (mIsTold) return;
        mIsTold = true;
        TutorialHooks.Do(t =>
        {
            t.OnEndBoxReward();
            t.ForceStartChangeClubTutorial(Code);
        });
    }

    /// <summary>A club on loan that was in the bag is the player's own now, and he is told first.</summary>
    public void End(bool canAsk)
    {
        var loans = GameUserData.main.golfClubExperience;
        if (canAsk && loans.aIsForceExpired)
        {
            loans.SetForceExpire(false);
            loans.ClearRentalInfo();
            if (UIPopupComm.MessageBox("", "Rent_Legendary_End_Desc", pOKCallback: _ => RunEnd(), pCancelCallback: _ => RunEnd())) return;
        }
        RunEnd();
    }

    void RunEnd()
    {
        var action = mEnd;
        mEnd = null;
        action?.Invoke();
    }
}
