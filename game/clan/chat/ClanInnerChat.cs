/*
 * Runs the open chat: loading it, showing it, and sending what the player writes. ClanInnerChat
 * loads the lines when enabled, then marks the chat as open in ClanChatStore, places the marker
 * and builds the scroll list. ClanChatKeyboard checks and sends a text, then blocks for two
 * seconds; lines entered meanwhile wait in a queue and leave one per pause. Sent texts stay in a
 * static list until Hear takes them off, and go back to the field if the connection is lost first.
 * ClanChatEmotPopup sends through the same Send and starts the same pause.
 */
using System.Collections;

namespace TeeSurge.ClanChatSystem;

/// <summary>The chat of the member home.</summary>
public sealed class ClanInnerChat : Component
{
    public ChatScrollViewRecycleList vScrollView = null!;
    public ClanChatKeyboard vKeyboard = null!;
    public Node vLoading = null!;

    protected override void WhenEnabled()
    {
        if (!Loop.Quitting) Run(Open());
    }

    IEnumerator Open()
    {
        vLoading.Active = true;
        vScrollView.Node.Active = vKeyboard.Node.Active = false;
        var come = false;
        // Without a network object come stays false, which is handled like a failed load: the
        // member home leaves the chat.
        if (ClanChatNetwork.instance is { } network) yield return network.LoadClanChat(done => come = done);
        vLoading.Active = false;
        if (come) Show();
        else if (Node.GetAbove<ClanMainMember>() is { } home) home.LeaveChat();
    }

    void Show()
    {
        var data = ClanChatStore.get;
        // Must be set before the marker is placed, because the store moves the read position only
        // while the chat is open.
        data.IsShowingClanChat = true;
        data.SetCurrentNick();
        vScrollView.Node.Active = vKeyboard.Node.Active = true;
        // The marker takes its place before everything counts as read.
        data.UpdateChatListToAddBookmark();
        Run(LayOut());
    }

    IEnumerator LayOut()
    {
        // Lets the frame in which the list was switched on end before the rows are built.
        yield return Wait.FrameEnd;
        vScrollView.InitRecycleListItems();
    }

    protected override void WhenDisabled()
    {
        // Also ends a load that is still waiting, so it can't open the chat after it was closed.
        StopAll();
        ClanChatStore.get.IsShowingClanChat = false;
    }

    /// <summary>As it would stand over a keyboard on the screen.</summary>
    public void SampleInput()
    {
        Sample();
        Run(Type());

        IEnumerator Type()
        {
            yield return Wait.Seconds(0.1f);
            vScrollView.SetViewMode(ChatScrollViewRecycleList.ViewMode.Input);
        }
    }

    /// <summary>
    /// Fills the store with made-up lines instead of loading. They are numbered from 1 and lie 11
    /// minutes apart, from 100 down to 12 minutes ago. The golfer number picks the name from the
    /// array; where that gives none, the member data is asked.
    /// </summary>
    public void Sample()
    {
        var data = ClanChatStore.get;
        data.ClearItemList();
        (long Golfer, int Type, string Text)[] lines =
        [
            (0, 1, "Lila Moon"), (3, 0, "Welcome, Lila! Hole 7 is still free. It is all yours."), (6, 104, ""), (0, 9, ""),
            (2, 0, "They lead on 12 by one stroke. Who has a good wedge today?"), (GameUserData.main.aGSN, 0, "On my way. Birdie or nothing!"), (GameUserData.main.aGSN, 102, ""),
            (0, 11, "Tomo,12500"), (4, 0, "<color=red>No paint</color> here, \"please\"."),
        ];
        string[] names = ["", "", "Tomo", "Mia", "Old Gus", "", "Lila Moon"];
        foreach (var (i, line) in lines.Index()) data.AddChatItem(i + 1, line.Golfer, line.Type, names.ElementAtOrDefault((int)line.Golfer) ?? "", 0, line.Text, TimeUtil.UtcNow.AddMinutes(i * 11 - 100));
        data.UpdateChatListToAddBookmark();
        vLoading.Active = false;
        vScrollView.Node.Active = vKeyboard.Node.Active = true;
        Run(LayOut());
    }
}

/// <summary>Where a line is written. Enter sends it; it appears when the server returns it.</summary>
public sealed class ClanChatKeyboard : Component
{
    const int mInputCoolTime = 2;

    public int vInputCharLimit = ClanRules.cLongestLine;
    public ChatScrollViewRecycleList vScrollView = null!;
    public ClanChatEmotPopup vEmotPopup = null!;
    public InputField vInput = null!;
    /// <summary>Covers the field for a moment after each line.</summary>
    public Node vInputBlock = null!;
    public Text vBlockText = null!;

    /// <summary>Lines that were entered in that moment. They go out one after the other.</summary>
    readonly Queue<string> mWaiting = [];
    /// <summary>Lines that were sent and have not come back yet.</summary>
    static readonly Queue<string> sUnheard = [];

    public bool aIsBlocked => vInputBlock.Active;
    static GameNetworkManager? Network => GameNetworkManager.sMain is { vCenterIOClient.IsConnected: true } network && network ? network : null;

    protected override void WhenEnabled()
    {
        vInput.Limit = vInputCharLimit;
        vInput.Value = "";
        vInputBlock.Active = false;
        vEmotPopup.Node.Active = false;
        sUnheard.Clear();
    }

    /// <summary>The connection was dead already when they were sent.</summary>
    protected override void EachFrame()
    {
        if (sUnheard.Count == 0 || Network != null) return;
        // What was not heard goes in front of what is being typed, joined by spaces. Emptying the
        // list afterwards keeps this from happening again on the next frame.
        vInput.Value = string.Join(' ', [.. sUnheard, vInput.Value]).Trim();
        sUnheard.Clear();
        UIPopupComm.MessageBox("", "Clan_Chat_Offline");
    }

    /// <summary>The server has returned a line of the player's.</summary>
    internal static void Hear() => sUnheard.TryDequeue(out _);

    protected override void WhenDisabled()
    {
        // Stopping ends the pause that would have sent the waiting lines, so they are sent here
        // without one.
        StopAll();
        while (mWaiting.TryDequeue(out var line)) Send(line, 0);
    }

    /// <summary>
    /// A tap during the pause does nothing, whereas Enter goes to SubmitChat and puts the line in
    /// the queue.
    /// </summary>
    public void OnClickSubmit()
    {
        if (!aIsBlocked) SubmitChat();
    }

    /// <summary>Escape and another tap only end the writing.</summary>
    public void OnEndEdit(string pText)
    {
        if (vInput.Submitted) SubmitChat();
    }

    void SubmitChat()
    {
        if (vInput.Value.Trim() == "") return;
        var text = Cut(vInput.Value.Trim(), vInputCharLimit);
        // The check sees the text as cut, the same that would be sent. It comes before queueing,
        // so waiting lines have passed it.
        if (ForbiddenSpecTable.get.HasForbiddenText(text, out var word))
        {
            vInput.Value = "";
            UIPopupComm.MessageBox(Words.Of("Clan_Chat_Forbidden_Word", word));
        }
        else if (aIsBlocked)
        {
            mWaiting.Enqueue(text);
            vInput.Value = "";
            vInput.Focus();
        }
        // While nobody hears it the line stays in the field.
        else if (Send(text, 0))
        {
            vInput.Value = "";
            StartInputCoolTime();
        }
        else UIPopupComm.MessageBox("", "Clan_Chat_Offline");
    }

    /// <summary>A quotation mark counts twice.</summary>
    public static string Cut(string pText, int pLimit)
    {
        // With a limit of 5, ab"cd counts 1, 2, 4, 5 and then 6, so the loop stops at index 4 and
        // Letters.Cut is given 4.
        var (length, i) = (0, 0);
        for (; i < pText.Length; i++)
            if ((length += pText[i] == '"' ? 2 : 1) > pLimit) break;
        return Letters.Cut(pText, i);
    }

    /// <summary>
    /// False without a connection or a clan, and then nothing is sent or remembered. Texts are
    /// noted as unheard; emoticons are not, since there is nothing to put back in the field.
    /// </summary>
    public static bool Send(string pText, int pIcon)
    {
        if (Network is not { } network || GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan) return false;
        network.vCenterIOClient.OnRequestClanChat(clan.aClanID, pText, pIcon);
        if (pIcon == 0) sUnheard.Enqueue(pText);
        return true;
    }

    public void StartInputCoolTime()
    {
        // Ends a pause that is still running, so two never count down together.
        StopAll();
        vScrollView.FocusLastItem();
        Run(ProcessInputCoolTime());
    }

    IEnumerator ProcessInputCoolTime()
    {
        vInputBlock.Active = true;
        vInput.Focus(); // whoever writes on loses no letter
        for (var i = 0; i < mInputCoolTime; i++)
        {
            // Counts down 2, then 1.
            vBlockText.Value = Words.Of("Clan_Chat_Input_Block", mInputCoolTime - i);
            yield return Wait.Seconds(1);
        }
        vInputBlock.Active = false;
        vInput.Focus();
        // One line per pause: three that wait after a first one leave after about 2, 4 and 6
        // seconds. Sending starts the next pause, which comes back here.
        if (!mWaiting.TryDequeue(out var next)) yield break;
        if (Send(next, 0)) StartInputCoolTime();
        else
        {
            // The failed line returns to the field before what was typed since; any others stay
            // queued.
            vInput.Value = $"{next} {vInput.Value}".Trim();
            UIPopupComm.MessageBox("", "Clan_Chat_Offline");
        }
    }

    public void OnClickEmotButton()
    {
        if (!aIsBlocked) vEmotPopup.Init(this);
    }
}

/// <summary>Eight faces to send.</summary>
public sealed class ClanChatEmotPopup : Component
{
    /// <summary>
    /// Face 3 has code 1004 and is sent as 104, the type that UIChatItem reads as emoticon 4 and
    /// ClanChatItemEmo looks up as 1004 again. These constants have to change together.
    /// </summary>
    const int cFirstCode = 1001, cCodeToIcon = 900;

    public Image[] vEmotIcon = [];
    ClanChatKeyboard? mKeyboard;

    public void Init(ClanChatKeyboard pKeyboard)
    {
        mKeyboard = pKeyboard;
        // The same button opens and closes the faces.
        Node.Active = !Node.Active;
        for (var i = 0; i < vEmotIcon.Length; i++)
            if (EmoticonSpecTable.get.GetSpec(cFirstCode + i) is { aType: 1 } row) vEmotIcon[i].Sprite = Assets.Load<Sprite>(row.aEmoticonID);
    }

    public void OnClickEmoticon(int pIndex)
    {
        // Send stands last, so a blocked keyboard or a bad index sends nothing. When sending fails
        // the faces stay open and no pause starts.
        if (!mKeyboard || mKeyboard.aIsBlocked || pIndex < 0 || pIndex >= vEmotIcon.Length || !ClanChatKeyboard.Send("", cFirstCode + pIndex - cCodeToIcon)) return;
        mKeyboard.StartInputCoolTime();
        Node.Active = false;
    }

    public void OnCloseEmotPopup() => Node.Active = false;
}
