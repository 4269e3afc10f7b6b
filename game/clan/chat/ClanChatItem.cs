/*
 * Draws one chat line by switching on the branch for its kind and letting that branch fill itself
 * and work out its height. Init and Measure share Show; Init also restarts the age text, while
 * Measure returns the height. ClanChatItemBranch holds the line and renews its age about once a
 * second. Its subclasses set ItemHeight in initItem, and those for a golfer's line first call the
 * base for name, face and position. A branch keeps its last line, so an item that is given another
 * must go through Init or Measure again.
 */
using System.Globalization;

namespace TeeSurge.ClanChatSystem;

/// <summary>One line of the chat, in the look of its kind.</summary>
public sealed class ClanChatItem : Component
{
    /// <summary>By kind.</summary>
    public ClanChatItemBranch[] vClanChatItemBranch = [];

    public void Init(UIChatItem pLine) => Show(pLine).Begin();

    /// <summary>How high the line is.</summary>
    public float Measure(UIChatItem pLine)
    {
        // Measuring leaves the node on and filled with this line, so whoever measures with a
        // shared item has to hide or refill it afterwards.
        Node.Active = true;
        return Show(pLine).ItemHeight;
    }

    ClanChatItemBranch Show(UIChatItem pLine)
    {
        // The kind is the array index, so the branches must stand in the order of UIChatType, from
        // Message_My at 0 to Bookmark at 5. Invalid is -1 and would fail at the lookup below.
        for (var i = 0; i < vClanChatItemBranch.Length; i++) vClanChatItemBranch[i].Node.Active = i == (int)pLine.vType;
        var branch = vClanChatItemBranch[(int)pLine.vType];
        branch.Init(pLine);
        return branch;
    }
}

/// <summary>The look of one kind of line.</summary>
public abstract class ClanChatItemBranch : Component
{
    const float cLookAgain = 1;

    [Optional] public Text? vTime;
    protected UIChatItem mLine = new();
    /// <summary>
    /// Seconds until the age text is renewed; 0 or less means on the next frame.
    /// </summary>
    float mNext;

    public float ItemHeight { get; protected set; }

    public void Init(UIChatItem pLine)
    {
        mLine = pLine;
        initItem();
    }

    protected abstract void initItem();

    public void Begin() => mNext = 0;

    protected override void EachFrame()
    {
        if (!vTime || (mNext -= Clock.Delta) > 0) return;
        mNext = cLookAgain;
        var text = Since(TimeUtil.UtcNow - mLine.vTime);
        if (vTime.Value != text) vTime.Value = text;
    }

    /// <summary>
    /// Takes the largest unit that is reached and drops the rest: 26 hours read as 1 day, 90
    /// minutes as 1 hour. Under a minute the text has no number, which also covers a negative span
    /// when the clocks disagree.
    /// </summary>
    public static string Since(TimeSpan pTime) => pTime.TotalDays >= 1 ? Words.Of("Clan_Chat_Message_Day", (int)pTime.TotalDays) : pTime.TotalHours >= 1 ? Words.Of("Clan_Chat_Message_Hour", (int)pTime.TotalHours)
        : pTime.TotalMinutes >= 1 ? Words.Of("Clan_Chat_Message_Minute", (int)pTime.TotalMinutes) : Words.Of("Clan_Chat_Message_Second");
}

/// <summary>A line by somebody: his face, name and position. The own ones go without.</summary>
public abstract class ClanChatItemOfGolfer : ClanChatItemBranch
{
    [Optional] public CommonUserSlot? vUserSlot;
    [Optional] public Text? vNick;
    [Optional] public Image? vGradeIcon;

    protected override void initItem()
    {
        if (vNick) vNick.Value = GetNickname();
        // For a writer without a clan profile a bare one is made from number and picture, so the
        // slot still gets a face.
        if (vUserSlot) vUserSlot.Init(UIChatItem.ProfileOf(mLine.vGSN) ?? new() { aUserInfo = new() { aGSN = mLine.vGSN, aProfileImageUrl = GetPicture() } }, false);
        if (vGradeIcon) vGradeIcon.Sprite = Assets.Load<Sprite>(ClanMemberListItem.PositionIcon(aAuth));
    }

    string GetPicture() => mLine.vUrl != "" ? mLine.vUrl : ClanChatStore.get.GetLeaveUser(mLine.vGSN)?.aProfileImageUrl ?? "";

    /// <summary>
    /// The name on the line wins, then the clan's present one, then the one kept for those who
    /// left; empty when none is known.
    /// </summary>
    string GetNickname()
    {
        if (mLine.vNick != "") return mLine.vNick;
        var now = UIChatItem.GetNick(mLine.vGSN);
        return now != "" ? now : ClanChatStore.get.GetLeaveUser(mLine.vGSN)?.aNickname ?? "";
    }

    /// <summary>A line from the list doesn't say it, so the clan does.</summary>
    GameNetworkProtocol.eClanUserAuth aAuth =>
        mLine.vAuth >= 0 ? (GameNetworkProtocol.eClanUserAuth)mLine.vAuth : GameUserData.main.GetDetailClanUserProfile(mLine.vGSN)?.aAuth ?? GameNetworkProtocol.eClanUserAuth.NONE;

    public void OnClickProfile() => PlayerProfilePopupMgr.AskFor(this, mLine.vGSN);
}

/// <summary>A text in a bubble that fits it.</summary>
public sealed class ClanChatItemMsg : ClanChatItemOfGolfer
{
    public Text vMessage = null!;
    public Image vBG = null!;
    public float vMinBGWidth = 150, vMaxTextWidth = 620, vTextPaddingX = 60, vTextPaddingY = 44, vAbove = 42, vBelow = 16;

    protected override void initItem()
    {
        base.initItem();
        vMessage.Value = mLine.vMessage;
        // A text that wants 700 is held to 620 and wraps, giving a bubble 680 wide; one that wants
        // 40 gets 42 + 60 = 102, raised to 150. The height is asked for at the held width, because
        // wrapping decides it.
        var width = Math.Min(vMessage.PreferredWidth + 2, vMaxTextWidth);
        var bubble = vBG.Node.Rect!;
        bubble.Size = new(Math.Max(vMinBGWidth, width + vTextPaddingX), vMessage.PreferredHeight(width) + vTextPaddingY);
        ItemHeight = vAbove + bubble.Size.Y + vBelow;
    }
}

public sealed class ClanChatItemEmo : ClanChatItemOfGolfer
{
    const int cFirstCode = 1000, cPicture = 1;

    public Image vEmoticon = null!;

    protected override void initItem()
    {
        base.initItem();
        // ID 4 looks up code 1004. Without a picture row the sprite stays as it was.
        if (EmoticonSpecTable.get.GetSpec(mLine.vEmoticonID + cFirstCode) is { aType: cPicture } row) vEmoticon.Sprite = Assets.Load<Sprite>(row.aEmoticonID);
        ItemHeight = Node.Rect!.Size.Y;
    }
}

/// <summary>What happened in the clan.</summary>
public sealed class ClanChatItemSys : ClanChatItemBranch
{
    const int cWon = 11, cLost = 12, cGift = 13;

    public Text vMessage = null!;
    public Image vBG = null!;
    public float vTextWidth = 760, vPaddingX = 60, vPaddingY = 26, vAround = 16;

    protected override void initItem()
    {
        var row = ClanChatSpecTable.get.GetSpec(mLine.vSystemMsgID);
        vMessage.Value = row == null ? " " : Read(row);
        if (row != null)
        {
            // A colour that can't be read leaves the present one in place.
            vBG.Color = Paint(row.aBgColor) ?? vBG.Color;
            vMessage.Color = Paint(row.aFontDescColor) ?? vMessage.Color;
            if (vTime) vTime.Color = Paint(row.aFontTimeColor) ?? vTime.Color;
        }
        var width = Math.Min(vMessage.PreferredWidth + 2, vTextWidth);
        vBG.Node.Rect!.Size = new(width + vPaddingX, vMessage.PreferredHeight(width) + vPaddingY);
        ItemHeight = vBG.Node.Rect.Size.Y + vAround;
    }

    /// <summary>
    /// Fills the text with the comma-separated values: "Tomo,12500" in message 11 keeps the name
    /// and passes 12500 through GetCoinKM. Empty parts are dropped, so later values move up. With
    /// no values, three empty ones stand in for the places {0} to {2}. Values that are too few or
    /// not numbers are logged and give a blank line.
    /// </summary>
    string Read(ClanChatSpec pRow)
    {
        var values = mLine.vMessage.Split(',', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            if (mLine.vSystemMsgID is cWon or cLost) values[1] = StringBuilderUtil.get.GetCoinKM(long.Parse(values[1], CultureInfo.InvariantCulture));
            if (mLine.vSystemMsgID == cGift) values[1] = Words.Of(values[1]);
            return string.Format(CultureInfo.InvariantCulture, Words.Of(pRow.aStringKey), values.Length == 0 ? ["", "", ""] : values);
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or OverflowException)
        {
            Logger.LogError("Clan Chat System Message has invalid parameters");
            return " ";
        }
    }

    /// <summary>
    /// Six hex digits, red first: FF8000 gives 1, 128/255 and 0. A leading # or an empty text
    /// doesn't parse and gives null.
    /// </summary>
    static Color? Paint(string pHex) => uint.TryParse(pHex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var rgb) ? new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f) : null;
}

/// <summary>From here on all is new.</summary>
public sealed class ClanChatItemRead : ClanChatItemBranch
{
    protected override void initItem() => ItemHeight = Node.Rect!.Size.Y;
}
