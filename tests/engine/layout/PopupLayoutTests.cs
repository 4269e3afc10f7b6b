/*
 * Plays through a popup as the game would write one: popup/FreeGoldPopup builds on popup/base, and
 * both take in button files. The constructor adds these texts as one source; the tests then clone
 * the template or create the popup, look at what its fields were bound to, and raise button events
 * to see which methods are reached. The component classes do no more than hold fields and record
 * calls. Layouts are static state, so the class belongs to the Loop collection.
 */
namespace TeeSurge.Tests;

/// <summary>A popup made of a shared frame, a shared button and what is its own.</summary>
[Collection("Loop")]
public sealed class PopupLayoutTests : IDisposable
{
    public class BackButtonManager : Component
    {
        public bool vPopup;
    }

    public class UIAnimControl : Component
    {
        [Optional] public Animator? animator;
        public string activeController = "", deactiveController = "";
        public WiredEvent deactivateEndEvent = new();
    }

    public class LocalizingText : Component
    {
        public string vLocalizingKey = "";
    }

    public class NewUIButton : Component
    {
        public WiredEvent onClickEvent = new();
        public int Clicks;
        public void PlayClickSound() => Clicks++;
    }

    /// <summary>
    /// Abstract, yet registered: the shared frame knows no particular popup and names this class,
    /// and "^BasePopup" then finds whichever class derives from it.
    /// </summary>
    public abstract class BasePopup : Component
    {
        public UIAnimControl? animControl;
        public BackButtonManager? vBackButtonManager;
        public int Closed;
        public void OnClickClose() => Closed++;
    }

    public class FreeGoldPopup : BasePopup
    {
        public Text? vDesc, vCoin;
        public int vTemp;
        public string Calls = "";
        public void OnRequestFreeGold() => Calls += "request ";
        public void OnDeactiveEnd() => Calls += "end ";
    }

    /// <summary>
    /// The frame holds no popup component itself, so the close button's event can only be resolved
    /// once a file that uses the frame supplies one.
    /// </summary>
    const string cBase = """
        <node>
          <Animator/>
          <UIAnimControl activeController="popup/show" deactiveController="popup/hide"/>
          <node name="AnimRoot" scale="0">
            <PanelGroup BlocksInput="false"/>
            <node name="Shade"><Image Color="#000000a0"/></node>
            <node name="BG" rect="center 900x700">
              <Image Kind="Sliced"/>
              <node name="Title" rect="top 700x90 0,-24"><Text Size="52"/><LocalizingText/></node>
              <node name="Close" use="button/close" rect="top-right 110x110 -16,-16">
                <NewUIButton onClickEvent="^BasePopup.OnClickClose"/>
                <BackButtonManager vPopup="true"/>
              </node>
            </node>
          </node>
        </node>
        """;

    /// <summary>
    /// Components written here are merged with those of the frame: UIAnimControl gets its event and
    /// keeps the two controllers. ".:NewUIButton" picks a component of the node itself by its type.
    /// </summary>
    const string cPopup = """
        <node use="popup/base">
          <FreeGoldPopup vTemp="100"/>
          <UIAnimControl deactivateEndEvent="^FreeGoldPopup.OnDeactiveEnd"/>
          <change path="AnimRoot/BG/Title"><LocalizingText vLocalizingKey="Common_Notice"/></change>
          <change path="AnimRoot/BG">
            <node name="Desc" rect="top 780x180 0,-150"><Text Size="40" BestFit="true"/></node>
            <node name="Coin" rect="center 300x90 0,-20"><Text Size="72"/></node>
            <node name="Ok" use="button/blue" rect="bottom 320x110 0,50">
              <NewUIButton onClickEvent="^FreeGoldPopup.OnRequestFreeGold;.:NewUIButton.PlayClickSound"/>
            </node>
          </change>
        </node>
        """;

    /// <summary>
    /// Used for both buttons. Its Desc has the same name as the popup's own, so a wrong search
    /// would bind vDesc to the label of a button.
    /// </summary>
    const string cButton = """<node rect="center 100x100"><NewUIButton/><Image/><node name="Desc"><Text/></node></node>""";

    readonly LayoutFixture mLayouts = new(typeof(BackButtonManager), typeof(UIAnimControl), typeof(LocalizingText), typeof(NewUIButton), typeof(BasePopup), typeof(FreeGoldPopup));

    public PopupLayoutTests() => mLayouts.Add(("popup/base", cBase), ("popup/FreeGoldPopup", cPopup), ("button/close", cButton), ("button/blue", cButton));

    public void Dispose() => mLayouts.Dispose();

    [Fact]
    public void EverythingIsBoundAndWired()
    {
        var template = Layouts.Template("popup/FreeGoldPopup")!;
        Assert.False(template.ActiveInTree);
        var canvas = new Node("Canvas").Add<Canvas>();
        // The template stays inactive and is copied under a canvas. The references of the copy
        // must lead to its own nodes, which the Same checks below prove by starting from root.
        var root = EngineObject.Clone(template, canvas.Node);
        var popup = root.Get<FreeGoldPopup>()!;

        Assert.Empty(mLayouts.Logged);
        // The root node has no name in the text and gets the last part of the file's path.
        Assert.Equal("FreeGoldPopup", root.Name);
        Assert.Equal(100, popup.vTemp);
        // Desc in the used button file of Close comes earlier in the tree but isn't taken.
        Assert.Same(root.Child("AnimRoot/BG/Desc")!.Get<Text>(), popup.vDesc);
        Assert.Same(root.Child("AnimRoot/BG/Coin")!.Get<Text>(), popup.vCoin);
        // No node is called AnimControl; the component is found by its type.
        Assert.Same(root.Get<UIAnimControl>(), popup.animControl);
        Assert.Same(root.Child("AnimRoot/BG/Close")!.Get<BackButtonManager>(), popup.vBackButtonManager);
        Assert.True(popup.vBackButtonManager!.vPopup);
        Assert.Equal(("popup/show", "popup/hide"), (popup.animControl!.activeController, popup.animControl.deactiveController));
        var title = root.Child("AnimRoot/BG/Title")!;
        Assert.Equal("Common_Notice", title.Get<LocalizingText>()!.vLocalizingKey);
        // The change set only the key of LocalizingText, so the Text beside it keeps the frame's
        // size.
        Assert.Equal(52, title.Get<Text>()!.Size);
        // A single number scales all three axes.
        Assert.Equal(Vector3.Zero, root.Child("AnimRoot")!.LocalScale);

        root.Child("AnimRoot/BG/Close")!.Get<NewUIButton>()!.onClickEvent.Raise();
        Assert.Equal(1, popup.Closed);
        // One click runs both calls of the event, the popup's and the button's own sound, which
        // Clicks counts below.
        root.Child("AnimRoot/BG/Ok")!.Get<NewUIButton>()!.onClickEvent.Raise();
        popup.animControl.deactivateEndEvent.Raise();
        Assert.Equal("request end ", popup.Calls);
        Assert.Equal(1, root.Child("AnimRoot/BG/Ok")!.Get<NewUIButton>()!.Clicks);
    }

    [Fact]
    public void ACloseButtonByItselfFindsItsPopupWhenItIsClicked()
    {
        // Nothing above this button is a BasePopup yet. That must not be logged when the template
        // is built, since the popup is sought only when the event is raised.
        mLayouts.Add(("row", """<node rect="center 10x10"><NewUIButton onClickEvent="^BasePopup.OnClickClose"/></node>"""));
        var popup = Layouts.Create("popup/FreeGoldPopup")!.Get<FreeGoldPopup>()!;
        var row = EngineObject.Clone(Layouts.Template("row")!, popup.Node.Child("AnimRoot/BG"));
        row.Get<NewUIButton>()!.onClickEvent.Raise();
        Assert.Equal(1, popup.Closed);
        Assert.Empty(mLayouts.Logged);
    }
}
