namespace TeeSurge;

public sealed partial class GameUserData
{
    /// <summary>What the points of a clan unlock, lowest first.</summary>
    public sealed class ClanQuestRewardSortedList(IEnumerable<ClanQuestReward> pRewards)
    {
        public List<ClanQuestReward> aList { get; } = [.. pRewards.OrderBy(reward => reward.aClanPoint)];
        public int Count => aList.Count;
        public ClanQuestReward? this[int pIndex] => pIndex >= 0 && pIndex < Count ? aList[pIndex] : null;

        /// <summary>The first step above these points; the number of steps when all are reached.</summary>
        public int FindClanQuestIndex(int pClanPoints) => aList.FindIndex(reward => reward.aClanPoint > pClanPoints) is >= 0 and var index ? index : Count;

        public bool IsReceiveReward(int pId) => aList.Exists(reward => reward.aID == pId && reward.aItemGet != 0);
        public int FindCurrentRewardIdx() => aList.FindIndex(reward => reward.aItemGet == 0);
        public int FindCurrentPointIdx() => aList.FindIndex(reward => reward.aClanPoint > main.aClanQuestPoint);

        public void UpdateRewardState(int pId)
        {
            if (aList.Find(reward => reward.aID == pId) is { } reward) reward.aItemGet = 1;
        }
    }

    /// <summary>The members of the player's clan.</summary>
    public List<DetailClanUserProfileData>? aDetailClanUserProfiles { get; private set; }
    /// <summary>The player is in a clan when this holds one.</summary>
    public DetailClanUserProfileData? aMyDetailClanUserProfile { get; private set; }
    public bool aIsInClan => aMyDetailClanUserProfile?.aClanInfoData is { aClanID: not 0 };
    /// <summary>When the player last left one in this sitting. The server makes him wait before he joins or founds another.</summary>
    public DateTime aLeftClan { get; set; }
    public bool aMustWaitForClan => TimeUtil.UtcNow < aLeftClan.AddHours(ClanBattleMatchSpecTable.get.GetValue("ClanReJoinTime"));
    public ClanInfoMgr? aClanInfoMgr { get; set; }
    public ClanMailInfo? aClanMailInfo { get; private set; }
    /// <summary>The hole of the clan battle that the next search for an opponent is for; 0 for none.</summary>
    public int aClanMatchPlayHole { get; set; }
    public int aClanQuestPoint { get; set; }
    public ClanQuestRewardSortedList? aClanQuestSortedtList { get; private set; }

    /// <summary>Asks for the player's own clan; the action runs only when the answer is good.</summary>
    public void RequestClanInfo(Action? pAction)
    {
        if (HttpClient.main is { } server) server.WhenFree(() => server.RequestClanInfo(0, (_, _) => pAction?.Invoke()));
    }

    public void UpdateMyClanInfo(List<DetailClanUserProfile>? pProfiles)
    {
        (aDetailClanUserProfiles, aMyDetailClanUserProfile) = (null, null);
        if (pProfiles == null)
        {
            Logger.LogError("pMyClanUserProfile is NULL!");
            return;
        }
        aDetailClanUserProfiles = pProfiles.ConvertAll(profile => new DetailClanUserProfileData(profile));
        aMyDetailClanUserProfile = aDetailClanUserProfiles.Find(member => member.aDetailProfileData.vProfile?.aUserInfo?.aGSN == aGSN);
        if (aMyDetailClanUserProfile?.aClanInfoData is { } clan && aProfile?.aUserInfo is { } user) (user.aClanId, user.aClanName, user.aClanEmblemList) = (clan.aClanID, clan.aClanName, [.. clan.aEmblemValues]);
        Changed.Raise();
    }

    public DetailClanUserProfileData? GetDetailClanUserProfile(long pGSN) => aDetailClanUserProfiles?.Find(member => member.aGSN == pGSN);
    public void UpdateClanMail(List<ClanMail>? pMails, List<Clan>? pClans, List<ClanMailUser>? pUsers)
    {
        aClanMailInfo = new(pMails, pClans, pUsers);
        Changed.Raise();
    }

    public void RemoveClanInfo()
    {
        (aDetailClanUserProfiles, aMyDetailClanUserProfile, aClanInfoMgr) = (null, null, null);
        if (aProfile?.aUserInfo is not { } user) return;
        user.aClanId = 0;
        user.aClanName = "";
        user.aClanEmblemList.Clear();
        Changed.Raise();
    }

    public void SetClanQuest(List<ClanQuestReward> pRewards, int pPoints)
    {
        aClanQuestPoint = pPoints;
        aClanQuestSortedtList = new(pRewards);
    }

    public void UpdateClanQuestReward(int pId) => aClanQuestSortedtList?.UpdateRewardState(pId);
}
