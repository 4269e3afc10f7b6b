/*
 * Keeps the clan's chat lines in memory and decides which are shown and where the marker for new
 * ones stands. Lines arrive as a loaded list or singly from the socket; both ways end in
 * AddChatItem, which refuses a number it already has. After that the full list is trimmed to 100,
 * the shown list is rebuilt from its last 50, and the read position moves on if the chat is open.
 * The marker must be placed before that last step, since it is found from the old read position.
 * The read position is saved to the account's preferences together with the clan it belongs to.
 */
using System.Globalization;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.ClanChatSystem;

public enum UIChatType
{
    /// <summary>
    /// From Message_My on, the values serve ClanChatItem as indices into its branches, so a new
    /// kind needs a branch at the same place.
    /// </summary>
    Invalid = -1, Message_My, Message_Other, Emoticon_My, Emoticon_Other, Message_System,
    /// <summary>Parts what was read from what is new; the server knows nothing of it.</summary>
    Bookmark,
}

/// <summary>One line of the chat.</summary>
public sealed class UIChatItem
{
    const int cFirstEmoticon = 100;

    /// <summary>Without gaps within a clan; 0 for the marker.</summary>
    public long vIdx;
    public UIChatType vType;
    public long vGSN;
    public string vNick = "", vUrl = "", vMessage = "";
    /// <summary>The writer's position; -1 when the line doesn't say it.</summary>
    public int vAuth = -1;
    public int vEmoticonID, vSystemMsgID;
    public DateTime vTime;

    /// <summary>
    /// The type number carries the kind: 0 is a text, 1 to 99 a system message with that number as
    /// its ID, and 100 upward an emoticon, so 104 becomes emoticon 4. System lines return early and
    /// keep no name, picture or position. A missing name is looked up among the members.
    /// </summary>
    public static UIChatItem CreateChatItem(long pIdx, long pGSN, int pType, string? pNick, int pAuth, string? pMessage, DateTime pTime)
    {
        UIChatItem line = new() { vIdx = pIdx, vGSN = pGSN, vTime = pTime };
        if (pType is > 0 and < cFirstEmoticon)
        {
            (line.vType, line.vSystemMsgID, line.vMessage) = (UIChatType.Message_System, pType, pMessage ?? "");
            return line;
        }
        var mine = pGSN == GameUserData.main.aGSN;
        if (pType == 0) (line.vType, line.vMessage) = (mine ? UIChatType.Message_My : UIChatType.Message_Other, pMessage ?? "");
        else (line.vType, line.vEmoticonID) = (mine ? UIChatType.Emoticon_My : UIChatType.Emoticon_Other, pType - cFirstEmoticon);
        (line.vNick, line.vUrl, line.vAuth) = (string.IsNullOrEmpty(pNick) ? GetNick(pGSN) : pNick, GetURL(pGSN), Math.Max(-1, pAuth));
        return line;
    }

    public static UIChatItem CreateBookmark() => new() { vType = UIChatType.Bookmark, vTime = TimeUtil.UtcNow };

    /// <summary>
    /// The player's own name comes from his own data, so it is found without a clan; others need
    /// the clan's member list.
    /// </summary>
    public static string GetNick(long pGSN) => (pGSN == GameUserData.main.aGSN ? GameUserData.main.aNickname : ProfileOf(pGSN)?.aUserInfo?.aNickname) ?? "";
    public static string GetURL(long pGSN) => (pGSN == GameUserData.main.aGSN ? GameUserData.main.aProfile : ProfileOf(pGSN))?.aUserInfo?.aProfileImageUrl ?? "";

    /// <summary>None for who has left.</summary>
    public static UserProfile? ProfileOf(long pGSN) => GameUserData.main.aIsInClan ? GameUserData.main.GetDetailClanUserProfile(pGSN)?.aDetailProfileData.vProfile : null;
}

/// <summary>The clan's chat as far as the game knows it: its lines, the newest of them that are shown, and how far the player has read.</summary>
public sealed class ClanChatStore
{
    public const int vMaxChatItemCount = 100, vMaxCurrentChatItemCount = 50;
    const string mPrefKeyBookmark = "ClanChatData_BookmarkIdx", mPrefKeyBookmark_ClanId = "ClanChatData_Bookmark_ClanId";
    /// <summary>
    /// Stands for no line, no read position and no gap.
    /// </summary>
    const long cNone = -1;

    /// <summary>
    /// A reset swaps the whole store for an empty one, so reach it through get instead of keeping a
    /// reference.
    /// </summary>
    static ClanChatStore() => Loop.Resetting += () => get = new();
    public static ClanChatStore get { get; private set; } = new();

    /// <summary>
    /// Holds the same lines as vUIChatItemList, by number, to spot duplicates and gaps. Whatever
    /// adds to or removes from one must do so with the other.
    /// </summary>
    readonly Dictionary<long, UIChatItem> vUIChatItemDic = [];
    /// <summary>
    /// Number of the newest line that counts as read; negative when none is known.
    /// </summary>
    long mBookmarkIdx;

    public List<UIChatItem> vUIChatItemList { get; } = [];
    /// <summary>
    /// Replaced by a new list at each rebuild, so a kept reference goes stale.
    /// </summary>
    public List<UIChatItem> vUICurrentChatItemList { get; private set; } = [];
    readonly Dictionary<long, ClanChatLeaveUserInfo> vLeaveUserInfo = [];
    /// <summary>The chat is open: what comes is read.</summary>
    public bool IsShowingClanChat { get; set; }

    public long GetBookmark => mBookmarkIdx;
    public void ResetBookmark() => mBookmarkIdx = cNone;
    public long GetLastIdx => vUIChatItemList.Count == 0 ? cNone : vUIChatItemList.Max(line => line.vIdx);
    public ClanChatLeaveUserInfo? GetLeaveUser(long pGSN) => vLeaveUserInfo.GetValueOrDefault(pGSN);

    /// <summary>
    /// Appends without sorting, trimming or touching the shown list; the callers see to that. Null
    /// means the number was there already.
    /// </summary>
    public UIChatItem? AddChatItem(long pIdx, long pGSN, int pType, string? pNick, int pAuth, string? pMessage, DateTime pTime)
    {
        if (vUIChatItemDic.ContainsKey(pIdx))
        {
            Logger.Log($"!!! AddChatItem found the same Chat IDX: Idx = {pIdx}");
            return null;
        }
        var line = vUIChatItemDic[pIdx] = UIChatItem.CreateChatItem(pIdx, pGSN, pType, pNick, pAuth, pMessage, pTime);
        vUIChatItemList.Add(line);
        return line;
    }

    public void InitChatListFromPacket(HttpPacketLoadClanChatList pPacket)
    {
        // A packet without a list leaves the present lines alone instead of emptying the chat.
        if (pPacket.vClanChatList == null) return;
        ClearItemList();
        AddChatListFromPacket(pPacket, true);
    }

    /// <returns>The newest number among them.</returns>
    public long AddChatListFromPacket(HttpPacketLoadClanChatList pPacket, bool pBookmark)
    {
        if (pPacket.vClanChatList is not { } list) return cNone;
        // A few lines come without those who wrote the others.
        foreach (var (gsn, gone) in pPacket.vLeaveProfileList) vLeaveUserInfo[gsn] = gone;
        foreach (var line in list.aClanChatList)
            if (!vUIChatItemDic.ContainsKey(line.aIDX)) AddChatItem(line.aIDX, line.aGSN, line.aType, "", -1, line.aMessage, line.aDate);
        // Trimming takes from the front and the gap search runs from first to last, so both need
        // the lines in order of number.
        vUIChatItemList.Sort((a, b) => a.vIdx.CompareTo(b.vIdx));
        TrimItemList();
        UpdateCurrentChatList();
        // Were the read position moved first, nothing would count as new and no marker would
        // appear.
        if (pBookmark) AddBookmark();
        UpdateBookmark();
        return GetLastIdx;
    }

    /// <summary>Takes a line that was just written. Where one is missing before it, that must be asked for first.</summary>
    /// <returns>The first missing number, or -1.</returns>
    public long AddChatItemFromSocket(SocketResponseClanChat pLine, Action? pShow)
    {
        if (AddChatItem(pLine.vIDX, pLine.vGSN, pLine.vType, pLine.vNickName, pLine.vAuth, pLine.vMessage, pLine.vDate) is not { } line) return cNone;
        if (line.vType is UIChatType.Message_Other or UIChatType.Emoticon_Other) ClanMembership.CheckMember(line.vGSN);
        // With 5, 6 and 9 in hand this gives 7. The new line is then kept but not yet shown, and
        // pShow isn't called; the caller gets the 7 to ask for what is missing.
        var missing = FindFirstEmptyIdx();
        if (missing < 0)
        {
            TrimItemList();
            UpdateCurrentChatList();
        }
        UpdateBookmark();
        if (missing < 0) pShow?.Invoke();
        return missing;
    }

    /// <summary>
    /// The rebuild from an empty list also empties the shown lines and drops the marker. The read
    /// position and those who left stay.
    /// </summary>
    public void ClearItemList()
    {
        vUIChatItemDic.Clear();
        vUIChatItemList.Clear();
        UpdateCurrentChatList();
    }

    void TrimItemList()
    {
        // With 103 lines the first 3 go, from the dictionary as well, or their numbers would go on
        // counting as present.
        var old = vUIChatItemList.Count - vMaxChatItemCount;
        if (old <= 0) return;
        foreach (var line in vUIChatItemList.Take(old)) vUIChatItemDic.Remove(line.vIdx);
        vUIChatItemList.RemoveRange(0, old);
    }

    /// <summary>The marker goes with the list.</summary>
    void UpdateCurrentChatList()
    {
        // The marker is remembered by the line below it, since its own number is 0. If it stood
        // before 42 it is put before 42 again; if 42 is no longer among the shown lines, or
        // nothing stood below, it is dropped.
        var marker = vUICurrentChatItemList.FindIndex(line => line.vType == UIChatType.Bookmark);
        var after = marker >= 0 && marker + 1 < vUICurrentChatItemList.Count ? vUICurrentChatItemList[marker + 1].vIdx : cNone;
        vUICurrentChatItemList = [.. vUIChatItemList.TakeLast(vMaxCurrentChatItemCount)];
        // While the chat is open the marker stays where reading ended.
        if (IsShowingClanChat && after >= 0 && vUICurrentChatItemList.FindIndex(line => line.vIdx == after) is >= 0 and var place) vUICurrentChatItemList.Insert(place, UIChatItem.CreateBookmark());
    }

    void AddBookmark()
    {
        var shown = vUICurrentChatItemList;
        shown.RemoveAll(line => line.vType == UIChatType.Bookmark);
        // No marker when nothing is newer than the read position. With 31 to 45 shown and 40 read
        // it goes in before 41; if 40 is no longer shown, FindIndex gives -1 and the marker lands
        // on top.
        if (shown.Count == 0 || mBookmarkIdx >= 0 && shown[^1].vIdx <= mBookmarkIdx) return;
        shown.Insert(mBookmarkIdx < 0 ? 0 : shown.FindIndex(line => line.vIdx == mBookmarkIdx) + 1, UIChatItem.CreateBookmark());
    }

    /// <summary>When the chat opens.</summary>
    public void UpdateChatListToAddBookmark()
    {
        TrimItemList();
        UpdateCurrentChatList();
        AddBookmark();
        UpdateBookmark();
    }

    public void UpdateBookmark()
    {
        // While the chat is closed the position stands still, so later lines count as new at the
        // next opening. The comparison spares a write when nothing changed.
        if (!IsShowingClanChat || GetLastIdx == mBookmarkIdx) return;
        mBookmarkIdx = GetLastIdx;
        SaveBookmark();
    }

    static long ClanId => GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData?.aClanID ?? 0;

    void SaveBookmark()
    {
        GolfPlayerPref.aAccount?.Set(mPrefKeyBookmark, mBookmarkIdx.ToString(CultureInfo.InvariantCulture));
        if (ClanId != 0) GolfPlayerPref.aAccount?.Set(mPrefKeyBookmark_ClanId, ClanId.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="pLastIdx">In a new clan everything so far counts as read.</param>
    public void LoadBookmark(long pLastIdx)
    {
        // A saved position holds for the clan saved with it. For another clan pLastIdx takes its
        // place and is saved at once; without a clan the saved number is kept as read.
        mBookmarkIdx = Read(mPrefKeyBookmark, cNone);
        if (ClanId == 0 || Read(mPrefKeyBookmark_ClanId, 0) == ClanId) return;
        mBookmarkIdx = pLastIdx;
        SaveBookmark();

        static long Read(string pKey, long pElse) => long.TryParse(GolfPlayerPref.aAccount?.GetText(pKey), CultureInfo.InvariantCulture, out var number) ? number : pElse;
    }

    /// <summary>
    /// Looks between the first and last line held, so numbers older than the first are not reported
    /// as missing.
    /// </summary>
    public long FindFirstEmptyIdx()
    {
        if (vUIChatItemList.Count == 0) return cNone;
        for (var i = vUIChatItemList[0].vIdx; i <= vUIChatItemList[^1].vIdx; i++)
            if (!vUIChatItemDic.ContainsKey(i)) return i;
        return cNone;
    }

    /// <summary>A new name shows at once.</summary>
    public void SetCurrentNick()
    {
        foreach (var line in vUIChatItemList.Where(line => line.vGSN == GameUserData.main.aGSN)) line.vNick = GameUserData.main.aNickname ?? "";
    }
}
