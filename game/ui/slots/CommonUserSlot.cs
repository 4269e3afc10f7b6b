namespace TeeSurge;

/// <summary>Shows a player: picture, trophies, division and championships. One download serves all slots that wait for its address.</summary>
public sealed class CommonUserSlot : Component
{
    public enum UserSlotType { Profile, ChampsRanker, LeagueRanker, ClanMailUser }

    const string cTutorialPicture = "PT_Tutorial";
    const float cFadeTime = 0.3f;

    static readonly HashSet<CommonUserSlot>[] vUserSlotDicList = [[], [], [], []];

    /// <summary>One of the game's own portraits, seen until the player's picture has come.</summary>
    [Optional] public Image? vPicture;
    [Optional] public Picture? vMyDefaultImg, vOtherDefaultImg;
    [Optional] public Text? vTrophies;
    [Optional] public TopUserSlotChampsHistory? vTopUserChampsHistory;
    [Optional] public Image? vDivisionImg;
    public SpriteAtlas vCommonAtlas = new("Common");
    [Optional] public NewUIButton? vClanAcceptButton, vClanRejectButton;
    [Optional] public Node? vHit;

    Picture? vProfileImage;
    string mUrl = "";
    Action? mOnClickUserProfile;

    static CommonUserSlot() => Loop.Resetting += () =>
    {
        foreach (var slots in vUserSlotDicList) slots.Clear();
    };

    public UserProfile? mUserInfo { get; private set; }
    public ClanMailUser? mClanMailUser { get; private set; }

    // Once the downloader is gone, asking for it would make none.
    static ImageDownloader? Downloader => Loop.Quitting ? null : ImageDownloader.instance;

    public static Sprite? Portrait(long pGSN, string? pPicture = null) => Assets.Load<Sprite>($"avatar_{Portraits.Face(pGSN, pPicture) + 1}");

    public void Init(UserProfile? pProfile, bool pShowHistory, bool pIsBot = false)
    {
        Begin();
        if (pProfile?.aUserInfo is not { } user) return;
        mUserInfo = pProfile;
        // A person decides himself whether his photo is seen. Of others the server tells none that isn't.
        var picture = pIsBot || user.aGSN != GameUserData.main.aGSN || user.aProfileImageToggle > 0 ? user.aProfileImageUrl : "";
        ShowPortrait(user.aGSN, picture);
        if (vTrophies && pProfile.aAccumRecord is { } record) vTrophies.Value = Words.Of(record.aTotalTrophies);
        ShowDivision(user.aCurrentLeague);
        if (vTopUserChampsHistory)
        {
            vTopUserChampsHistory.Node.Active = pShowHistory;
            if (pShowHistory) vTopUserChampsHistory.Init(new CustomHistoryDataList(pProfile.aChampsHistory).vCustomHistoryList);
        }
        Request(UserSlotType.Profile, picture, user.aGSN == GameUserData.main.aGSN);
    }

    public void InitExclusiveChampsHistory(UserProfile? pProfile, Action? pOnClick)
    {
        Init(pProfile, false);
        mOnClickUserProfile = pOnClick;
        if (pOnClick != null) vHit.Show(true);
    }

    public void Init(LDRankerProfile? pRanker)
    {
        Begin();
        if (pRanker == null) return;
        ShowPortrait(pRanker.aGSN, pRanker.aProfileImageUrl);
        Request(UserSlotType.Profile, pRanker.aProfileImageUrl);
    }

    public void Init(string? pUrl)
    {
        Begin();
        if (pUrl != cTutorialPicture) Request(UserSlotType.Profile, pUrl);
    }

    public void Init(ChampsScore? pScore)
    {
        Begin();
        if (pScore == null) return;
        ShowPortrait(pScore.aGsn, pScore.aProfileImgUrl);
        Request(UserSlotType.ChampsRanker, pScore.aProfileImgUrl);
    }

    public void Init(RankerProfile? pRanker)
    {
        Begin();
        if (pRanker == null) return;
        ShowPortrait(pRanker.aGSN, pRanker.aProfileImageUrl);
        Request(UserSlotType.LeagueRanker, pRanker.aProfileImageUrl);
    }

    public void Init(ClanMailUser? pUser, Action? pOnClick)
    {
        Begin();
        if (pUser == null) return;
        (mClanMailUser, mOnClickUserProfile) = (pUser, pOnClick);
        ShowPortrait(pUser.aGSN, pUser.aProfileImageUrl);
        if (vTrophies) vTrophies.Value = Words.Of(pUser.aTrophy);
        ShowDivision(pUser.aCurrentLeague);
        Request(UserSlotType.ClanMailUser, pUser.aProfileImageUrl);
    }

    /// <summary>Whoever has no picture of his own has the same face everywhere. A tap on another golfer is for what lies behind his face, such as his row.</summary>
    void ShowPortrait(long pGSN, string? pPicture)
    {
        vHit.Show(mOnClickUserProfile != null || pGSN == GameUserData.main.aGSN);
        if (vPicture) vPicture.Sprite = Portrait(pGSN, pPicture);
    }

    void Begin()
    {
        clear();
        vHit.Show(false);
        (mUrl, mUserInfo) = ("", null);
        SetOriginalImages();
        vProfileImage = vMyDefaultImg && vMyDefaultImg.Node.Active ? vMyDefaultImg : vOtherDefaultImg && vOtherDefaultImg.Node.Active ? vOtherDefaultImg : null;
    }

    /// <summary>Forgets whose request for a clan this was, and what a click does.</summary>
    public void clear() => (mClanMailUser, mOnClickUserProfile) = (null, null);

    public void SetOriginalImages()
    {
        var downloader = vPicture ? null : Downloader; // the portraits are livelier than one picture for all
        var mine = downloader ? downloader.GetDefaultMyImage() : null;
        Put(vMyDefaultImg, mine);
        Put(vOtherDefaultImg, GameManager.IsCommunityReplay() || !downloader ? mine : downloader.GetDefaultOtherImage());
    }

    /// <summary>Without a texture the layout's own picture behind it is seen.</summary>
    static void Put(Picture? pPicture, Texture? pTexture)
    {
        if (!pPicture) return;
        pPicture.Texture = pTexture;
        // A copied row may have come in the middle of its pattern's fading in.
        if (!pTexture && pPicture.Node.Get<TweenAlpha>() is { } tween) tween.Enabled = false;
        pPicture.Color = pPicture.Color.WithAlpha(pTexture ? 1 : 0);
    }

    /// <param name="pPicture">The name of a portrait that the content server has.</param>
    void Request(UserSlotType pType, string? pPicture, bool pIsFixed = false)
    {
        vUserSlotDicList[(int)pType].RemoveWhere(slot => !slot); // one that was never shown isn't told of its end
        vUserSlotDicList[(int)pType].Add(this);
        if (string.IsNullOrEmpty(pPicture) || Downloader is not { } downloader) return;
        mUrl = ImageDownloader.GetFullPath($"BotPicture/{pPicture}.png");
        if (!vProfileImage)
        {
            // A plate with one picture shows the same face as the lists.
            downloader.GetImage(this, mUrl, false, true, (_, _, sprite, url, _) =>
            {
                if (this && url == mUrl && vPicture && sprite != null) vPicture.Sprite = sprite;
            });
            return;
        }
        downloader.GetImage(this, mUrl, false, false, GetImageCallback, (int)pType, pIsFixed, false);
    }

    public static string DivisionSprite(string? pLeague) => new LeagueId(pLeague).aDivision switch
    {
        >= 1011 => "user_slot_grade05",
        >= 1008 => "user_slot_grade04",
        >= 1005 => "user_slot_grade03",
        >= 1002 => "user_slot_grade02",
        _ => "user_slot_grade01",
    };

    void ShowDivision(string? pLeague)
    {
        if (vDivisionImg) vDivisionImg.Sprite = vCommonAtlas.GetSprite(DivisionSprite(pLeague));
    }

    public static void GetImageCallback(object? pCaller, Texture? pTex, Sprite? pSpr, string pUrl, int pParam)
    {
        const string tag = "!!! GetImageCallback";
        Logger.Log($"{tag} Profile url = {pUrl}");
        if (pCaller == null || !pTex || pUrl == "" || pParam < 0 || pParam >= vUserSlotDicList.Length)
        {
            Logger.Log(tag + (pCaller == null ? " pCaller is null" : !pTex ? " pTex is null" : pUrl == "" ? " has no url" : pParam < 0 ? " pParam < 0" : " pParam >= vUserSlotDicList.Count"));
            return;
        }
        var isFound = false;
        foreach (var slot in vUserSlotDicList[pParam].ToArray()) // whoever hears of it may change the slots
        {
            if (!slot || slot.mUrl != pUrl || !slot.vProfileImage) continue;
            Put(slot.vProfileImage, pTex);
            slot.AnimateSlot();
            isFound = true;
        }
        if (!isFound) Logger.Log($"{tag} url NOT FOUND: texture assign FAILED !!!");
    }

    void AnimateSlot()
    {
        Fade(vMyDefaultImg);
        Fade(vOtherDefaultImg);

        static void Fade(Picture? pPicture)
        {
            if (!pPicture || !pPicture.Texture || pPicture.Node.Get<TweenAlpha>() is not { } tween) return;
            tween.Duration = cFadeTime;
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }

    public void OnClickMyProfile()
    {
        if (mOnClickUserProfile != null) mOnClickUserProfile();
        else if (GameNetworkManager.sMain) PlayerProfilePopupMgr.AskFor(this, GameUserData.main.aGSN, new(default, Vector3.One));
    }

    protected override void WhenDestroyed()
    {
        foreach (var slots in vUserSlotDicList) slots.Remove(this);
    }
}
