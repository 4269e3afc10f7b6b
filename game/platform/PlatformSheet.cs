namespace TeeSurge;

/// <summary>The platform's own window: it rises over everything, offers choices, and is gone with the answer.</summary>
public sealed class PlatformSheet : Component
{
    const string cLayout = "platform/sheet";
    const float cOpening = 0.4f;

    static PlatformSheet? sOpen;

    public Text vTitle = null!, vMessage = null!, vNote = null!, vCancel = null!;
    public Button[] vChoices = [];
    Action<int>? mAnswer;
    readonly double mOpened = Clock.SteadyNow;
    IDisposable? mBlock;

    /// <summary>Whether the back key belongs to the platform.</summary>
    public static bool IsOpen => sOpen;

    static PlatformSheet() => Loop.Resetting += () => sOpen = null;

    /// <summary>The answer is the number of the choice, or -1 if the player wants none. A second sheet cancels the first.</summary>
    /// <param name="pNote">A quiet line below.</param>
    public static void Ask(string pTitle, string pMessage, string[] pChoices, Action<int> pAnswer, string pNote = "", string pCancel = "")
    {
        if (sOpen) sOpen.Cancel();
        if (Layouts.Create(cLayout) is not { } node || node.Get<PlatformSheet>() is not { } sheet)
        {
            pAnswer(-1);
            return;
        }
        Node.Keep(node);
        sOpen = sheet;
        sheet.Show(pTitle, pMessage, pChoices, pAnswer, pNote);
        if (pCancel != "") sheet.vCancel.Value = pCancel;
        // The key that closes this sheet must not close what lies beneath in the same frame.
        var back = BackButtonStackManager.instance;
        sheet.mBlock = back.Hold(back);
    }

    public void Sample() => Show(LaunchBox.Text("Platform_Choose_Account", ""), LaunchBox.Text("Platform_Keeps_Game", ""), ["Anna", "Ben"], _ => { });

    /// <summary>The store's sheet, as a player sees it or with a tester's choices.</summary>
    public void SampleOfStore(bool pTester) => Show(PlatformProduct.Find("start_package")!.Title, new PlatformProduct(4.99, 6500, 750, "").aPriceText,
        [LaunchBox.Text("Platform_Buy", "Buy"), .. pTester ? ["Fail", "Still in progress", "Lose the answer"] : (string[])[]], _ => { }, LaunchBox.Text("Platform_Test_Store", ""));

    void Show(string pTitle, string pMessage, string[] pChoices, Action<int> pAnswer, string pNote = "")
    {
        vNote.Value = pNote;
        vNote.Node.Active = pNote != "";
        (vTitle.Value, vMessage.Value, vCancel.Value, mAnswer) = (pTitle, pMessage, LaunchBox.Text("Common_Cancel_Button", "Cancel"), pAnswer);
        for (var i = 0; i < vChoices.Length; i++)
        {
            vChoices[i].Node.Active = i < pChoices.Length;
            if (i < pChoices.Length && vChoices[i].Node.GetBelow<Text>() is { } text) text.Value = pChoices[i];
        }
    }

    /// <summary>The second tap of two was meant for what has opened the sheet, and would pay.</summary>
    public void Tapped(int pChoice)
    {
        if (Clock.SteadyNow - mOpened >= cOpening) Choose(pChoice);
    }

    public void Choose(int pChoice)
    {
        if (mAnswer is not { } answer) return;
        mAnswer = null;
        sOpen = null;
        Destroy(Node);
        answer(pChoice);
    }

    public void Cancel() => Choose(-1);

    protected override void WhenDestroyed()
    {
        if (mBlock is { } block) Loop.Post(block.Dispose);
    }

    protected override void EachFrame()
    {
        if (Input.Up(Key.Escape)) Cancel();
    }
}
