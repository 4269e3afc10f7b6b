using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>News, gifts and own matches, one below the other; what waits comes first.</summary>
public sealed partial class SocialMain : Component
{
    public SocialMainNews vNews = null!;
    public SocialMainInbox vInbox = null!;
    public SocialMainReplays vReplays = null!;
    public ScrollView vScroll = null!;

    public void Show(List<MatchRecord> pRecords, bool pResetScroll)
    {
        Node.Active = true;
        var hasNews = vNews.InitNews();
        vInbox.InitInbox();
        vReplays.InitReplays(pRecords);
        Component[] order = Order(GameUserData.main.aMemberShipType, hasNews, GameUserData.main.aShowFeed, vInbox.HasMail()) switch
        {
            "NIR" => [vNews, vInbox, vReplays],
            "NRI" => [vNews, vReplays, vInbox],
            "IRN" => [vInbox, vReplays, vNews],
            _ => [vReplays, vInbox, vNews],
        };
        for (var i = 0; i < order.Length; i++) order[i].Node.Place = i;
        if (pResetScroll) vScroll.Normalized = new(0, 1);
    }

    /// <summary>News, inbox and replays in their order. Guests always see first how to keep their game.</summary>
    public static string Order(int pMembership, bool pHasNews, bool pShowsFeed, bool pHasMail) =>
        (pMembership < 1 || pHasNews || pShowsFeed, pHasMail) switch { (true, true) => "NIR", (true, false) => "NRI", (false, true) => "IRN", _ => "RIN" };
}

/// <summary>How to keep the game or share it, announcements, and the latest news in words.</summary>
public sealed partial class SocialMainNews : Component
{
    /// <summary>Announcements on the page, the offer above them counted. The others have a page of their own.</summary>
    const int cShown = 3;

    public Node vEmpty = null!, vItem = null!, vTexts = null!, vAccount = null!, vShare = null!, vEventItem = null!, vMoreEventButton = null!;

    /// <summary>Says whether there are any.</summary>
    public bool InitNews()
    {
        var user = GameUserData.main;
        vAccount.Active = AccountLink.aIsGuest;
        vShare.Active = GameFaceBook.aCanShare;
        var offers = vAccount.Active || vShare.Active ? 1 : 0;
        var (events, news) = (user.GetNewsEventList(0), user.aLobbyNews);
        Rows.Fill(vEventItem, events.Take(cShown - offers), (row, item) => row.Get<SocialMainNewsEventItem>()!.InitItem(item, () => InitNews()));
        // The words come below the pictures, of which there may be more than before.
        vTexts.Place = int.MaxValue;
        Rows.Fill(vItem, news, (row, item) => row.Child("Text")!.Get<Text>()!.Value = Message(item));
        vMoreEventButton.Active = events.Count + offers > cShown;
        var hasNews = events.Count + news.Count > 0;
        vEmpty.Active = !hasNews && offers == 0;
        vTexts.Active = vEmpty.Active || news.Count > 0;
        return hasNews;
    }

    static string Message(LobbyNews pNews) =>
        (pNews.aContents.GetValueOrDefault(LocalizingTable.get.aLanguage.ToString().ToLowerInvariant()) ?? pNews.aContents.GetValueOrDefault("english"))?.aMessage ?? "";
}

/// <summary>Gifts that wait.</summary>
public sealed partial class SocialMainInbox : Component
{
    public Node vEmpty = null!, vItem = null!, vCount = null!;
    public Text vNumber = null!;

    List<Mail>? mShown;

    public bool HasMail() => !vEmpty.Active;

    /// <summary>What a clan mate gives stands here at once.</summary>
    protected override void WhenStarted() => Hear(GameUserData.Changed, () =>
    {
        if (mShown != GameUserData.main.aInbox) InitInbox();
    });

    public void InitInbox()
    {
        var mails = mShown = GameUserData.main.aInbox;
        vEmpty.Active = mails.Count == 0;
        vCount.Active = mails.Count > 0;
        vNumber.Value = mails.Count.ToString();
        Rows.Fill(vItem, mails, (row, mail) => row.Get<SocialInboxItem>()!.InitItem(mail));
    }
}

/// <summary>One gift with its reason.</summary>
public sealed partial class SocialInboxItem : Component
{
    public CommonRewardSlot vRewardSlot = null!;
    public Text vMessage = null!;
    public Countdown vValidTime = null!;
    public NewUIButton vOpen = null!;

    public Mail? aMail { get; private set; }

    public void InitItem(Mail pMail)
    {
        aMail = pMail;
        vRewardSlot.Init(pMail.aRewardData, pMail.aRating);
        vMessage.Value = MailSentence.Of(pMail);
        vValidTime.Begin(pMail.aValidDate);
    }

    public void SetOpening(bool pIsOpening) => vOpen.SetButtonActive(!pIsOpening, true);

    public void OnClickOpen()
    {
        for (var node = Node; node is not null; node = node.Parent)
            if (node.Get<MenuSocialHub>() is { } page)
            {
                page.OnClickOpenMail(this);
                return;
            }
    }
}

/// <summary>The last matches of the golfer.</summary>
public sealed partial class SocialMainReplays : Component
{
    const int cShown = 5;

    public Node vEmpty = null!, vItem = null!, vAll = null!;

    public void InitReplays(List<MatchRecord> pRecords)
    {
        vAll.Active = pRecords.Count > 0;
        vEmpty.Active = pRecords.Count == 0;
        Rows.Fill(vItem, pRecords.Take(cShown), (row, record) => row.Get<SocialMainReplayItem>()!.Init(record));
    }
}

/// <summary>A match with its strokes and who it was against.</summary>
public sealed partial class SocialMainReplayItem : Component
{
    public Text vTitle = null!, vStrokes = null!, vPar = null!, vPlayDate = null!;
    public CommonUserSlot vMine = null!, vTheirs = null!;
    public Image vResult = null!;

    public MatchRecord? aMatchRecord { get; private set; }

    public void OnClick() => MenuSocialHub.sMain?.ShowMatches(aMatchRecord?.aIdx ?? 0);

    public void Init(MatchRecord pRecord)
    {
        aMatchRecord = pRecord;
        var match = pRecord.aMatchInfo;
        vTitle.Value = Title(pRecord);
        vPar.Value = GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(match.aCourse, match.aHole)) is { } map ? $"{Words.Of("HoleInType_Par")} {map.aPar}" : "";
        var users = match.aMatchUsers;
        var own = Math.Max(0, users.FindIndex(user => user.aProfile?.aUserInfo?.aGSN == GameUserData.main.aGSN));
        // Who played alone has an empty place beside him.
        var other = users.Count > 1 && users[1 - Math.Min(own, 1)] is { aProfile.aUserInfo.aGSN: not 0 } there ? there : null;
        vMine.Init(users.ElementAtOrDefault(own)?.aProfile, false);
        vTheirs.Show(other != null);
        if (other != null) vTheirs.Init(other.aProfile, false);
        var isWon = pRecord.aWinnerGSN == GameUserData.main.aGSN;
        var (mine, theirs) = Strokes(pRecord, own, isWon);
        var (myEnd, theirEnd) = EndsOf(pRecord, own);
        vStrokes.Value = other == null ? Count(mine, myEnd) : $"{Count(mine, myEnd)} : {Count(theirs, theirEnd)}";
        vResult.Sprite = Assets.Load<Sprite>(isWon ? "gauge_leaf" : "gauge_coral");
        var played = TimeUtil.GetLocalTime(pRecord.aPlayDate);
        var isToday = played.Date == TimeUtil.GetLocalTime(TimeUtil.ServerUtcNow).Date;
        vPlayDate.Value = string.Join(", ", new[]
        {
            EventOf(pRecord) ?? (other == null ? Words.Of("Social_Match_Alone") : Words.Of(isWon ? "Social_Match_Won" : "Social_Match_Lost", other.aProfile?.aUserInfo?.aNickname)),
            GetRecordScore(pRecord, own, isWon), played.ToString(isToday ? "HH:mm" : Words.Of("Common_Day_Format"), System.Globalization.CultureInfo.InvariantCulture),
        }.Where(part => part != ""));
    }

    const int cLostConnection = 1, cPlayed = 2, cGaveUp = 3;

    static (int Mine, int Theirs) EndsOf(MatchRecord pRecord, int pOwn) => pOwn == 0 ? (pRecord.aEndType0, pRecord.aEndType1) : (pRecord.aEndType1, pRecord.aEndType0);

    /// <summary>Who left the hole has more strokes in the record than he has played.</summary>
    internal static string Count(int pStrokes, int pEnd) => pEnd is cLostConnection or cGaveUp ? "-" : pStrokes.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>As the result of the match told them: who has lost a hole to the end still had a stroke to play.</summary>
    internal static (int Mine, int Theirs) Strokes(MatchRecord pRecord, int pOwn, bool pIsWon)
    {
        var (mine, theirs) = pOwn == 0 ? (pRecord.aScore0, pRecord.aScore1) : (pRecord.aScore1, pRecord.aScore0);
        if (pRecord is not { aWinnerGSN: not 0, aShootout: 0, aEndType0: cPlayed, aEndType1: cPlayed }) return (mine, theirs);
        return pIsWon ? (mine, theirs + 1) : (mine + 1, theirs);
    }

    /// <summary>The championship or the clan battle that the match belongs to.</summary>
    internal static string? EventOf(MatchRecord pRecord) =>
        pRecord.aClanBattleSeason != 0 ? Words.Of("Replay_ClanBattle", pRecord.aClanBattleSeason, pRecord.aClanBattleRound)
        : ChampionShipAssetSpecTable.get.GetSpec(pRecord.aChampsID) is { } champs ? Words.Of(champs.aChampsName) : null;

    /// <summary>Championships and clan battles count their holes themselves.</summary>
    static string Title(MatchRecord pRecord)
    {
        const int holes = 100;
        var match = pRecord.aMatchInfo;
        var stage = match.aChampStageID > 0 ? match.aChampStageID : pRecord.aClanBattleStageId;
        return stage > 0 && GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(match.aCourse, match.aHole)) is { } map ? $"{map.GetSpecificMapNameOriginal()} - {Words.Of("Common_Hole")} {stage % holes}"
            : GolfMapSpecTable.get.GetSpecificMapName(match.aCourse, match.aHole);
    }

    /// <summary>How the match ended, in a word or two. Of who lost nobody knows whether he would have holed out.</summary>
    internal static string GetRecordScore(MatchRecord pRecord, int pOwn, bool pIsWon)
    {
        var (mine, theirs) = EndsOf(pRecord, pOwn);
        return theirs is cLostConnection or cGaveUp ? Words.Of("Social_Record_Type_FreeWin")
            : mine == cGaveUp ? Words.Of("Social_Record_Type_Forfeit")
            : mine == cLostConnection ? Words.Of("Social_Record_Type_Disconn")
            : pRecord.aShootout > 0 ? Words.Of("Social_Item_ShootOut")
            : pIsWon && pRecord.aWinnerScore > 0 ? Words.Of($"HoleInType_{(GolfScore)pRecord.aWinnerScore}").TrimEnd('!') : "";
    }
}
