/*
 * Opens the screens of ScreenList that need no world, one after the other on the same popup layer,
 * and gathers what is wrong with them. EveryScreenOpensAndCloses hands each entry to Walk, which
 * opens it twice: first to inspect it with Look and close it by a button, then to close it by the
 * back key. Faults go into mFaults instead of failing at once, so one run reports many screens.
 * The sample name is swapped for a tagged one meanwhile, which lets Look see whether texts treat a
 * name as markup.
 */
using System.Text.RegularExpressions;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed partial class ScreenTests : UiFixture
{
    /// <summary>What a joker calls himself: none of it may be taken for a size.</summary>
    const string cJoker = "<size=90>Bo</size>";

    /// <summary>
    /// Both are shared by the whole walk: the faults are joined into the final message, and mJokers
    /// counts the texts that contained the tagged name.
    /// </summary>
    readonly List<string> mFaults = [];
    readonly string mName = Samples.Names[1];
    int mJokers;

    public ScreenTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Frames(2);
        Samples.Names[1] = cJoker;
    }

    public override void Dispose()
    {
        // Samples.Names is static, so the name must go back or later tests would see the joker.
        Samples.Names[1] = mName;
        base.Dispose();
    }

    /// <summary>All but those with a hole behind them: each shows what it should, closes by its button and by the back key, and leaves nothing behind.</summary>
    [Fact]
    public void EveryScreenOpensAndCloses()
    {
        foreach (var list in ScreenList.All)
        {
            foreach (var entry in list.Screens.Where(s => !s.HasWorld))
            {
                var name = $"{list.Subject}, {entry.Name}";
                try
                {
                    Walk(entry, name);
                }
                catch (Exception e)
                {
                    // An exception costs only this screen; the walk goes on with the next one.
                    mFaults.Add($"{name}: {e.Message}");
                }
                // Gives up at 30 faults, since by then something common to the screens is probably
                // broken.
                Assert.True(mFaults.Count < 30, string.Join('\n', mFaults));
            }
        }
        Assert.True(mFaults.Count == 0, string.Join('\n', mFaults));
        // Guards against an empty success: if hardly any text showed the name, the checks on it
        // would prove nothing.
        Assert.True(mJokers > 5, $"{mJokers} texts showed the joker's name");
    }

    void Walk(ScreenEntry entry, string name)
    {
        foreach (var byKey in (bool[])[false, true])
        {
            // Cleared on each pass, so that the errors added at the end belong to this opening
            // alone.
            Logged.Clear();
            var before = BackButtonStackManager.instance.countMgr();
            var screen = entry.Open(PopupLayer);
            Wait();
            if (!screen || !ScreenEntry.IsOpen(screen)) mFaults.Add($"{name} doesn't open");
            else
            {
                if (!byKey) Look(screen, name);
                if (!entry.Stays) Close(screen, name, byKey);
            }
            // Also removes a screen that stays or failed to close, before the lock and the stack
            // are compared.
            if (screen) EngineObject.DestroyNow(screen);
            Frames();
            if (GameLock.GetInstance().aIsLock) mFaults.Add($"{name} leaves the lock of {GameLock.GetInstance().aHost}");
            // Freed by force after the check, so one screen's forgotten lock isn't blamed on the
            // next.
            GameLock.GetInstance().ReleaseLock();
            if (BackButtonStackManager.instance.countMgr() is var after && after != before) mFaults.Add($"{name} leaves {after - before} on the back key's stack");
            mFaults.AddRange(Logged.Select(l => $"{name}: {l}"));
        }
    }

    void Look(Node screen, string name)
    {
        foreach (var text in screen.AllBelow<Text>())
        {
            if (RawText().IsMatch(text.Value)) mFaults.Add($"{name}: {text} says \"{text.Value}\"");
            if (text.Value.IndexOf(cJoker, StringComparison.Ordinal) is not (>= 0 and var place)) continue;
            mJokers++;
            // A tag that is obeyed takes no room, so "<" and the "s" after it would stand at the
            // same place.
            if (text.CharacterX[place] == text.CharacterX[place + 1]) mFaults.Add($"{name}: {text} obeys a tag in a name");
            if (!text.AsWritten && text.Look != "" && Assets.Load<TextLook>(text.Look) is { Capitals: true }) mFaults.Add($"{name}: {text} writes a name in capitals");
        }
        foreach (var image in screen.AllBelow<Image>())
            if (image is { IsLive: true, MainTexture: null, Color: { R: 1, G: 1, B: 1, A: > 0 } }) mFaults.Add($"{name}: {image} has no picture");
    }

    /// <summary>What a button leads to is closed by the back key.</summary>
    void Close(Node screen, string name, bool byKey)
    {
        // Collected before anything is pressed, as closing may destroy the screen.
        var back = screen.AllBelow<BackButtonManager>();
        var isPopup = screen.Get<BasePopup>() || screen.Get<UIPopupComm>();
        if (back.Count == 0)
        {
            if (isPopup) mFaults.Add($"{name} has nothing for the back key");
            return;
        }
        if (byKey) Strike(Key.Escape);
        else Tap(screen.AllBelow<BaseButton>().Find(b => b.Node.Name == "Close")?.Node ?? back[0].Node);
        Wait();
        if (isPopup && ScreenEntry.IsOpen(screen)) mFaults.Add($"{name} isn't closed by {(byKey ? "the back key" : "its button")}");
        // The button may have opened something else. At most three more strikes are made, so a
        // stack that doesn't empty can't loop here; Walk reports what is left.
        for (var left = 3; left > 0 && BackButtonStackManager.instance.countMgr() > 0; left--)
        {
            Strike(Key.Escape);
            Wait();
        }
    }

    /// <summary>Until what opens or closes is done.</summary>
    static void Wait() => Frames(15, 0.04f);

    /// <summary>A key that has no text, or a place that nobody filled.</summary>
    [GeneratedRegex(@"^[A-Za-z][A-Za-z0-9]*(_[A-Za-z0-9]+)+$|\{\d\}")]
    private static partial Regex RawText();
}
