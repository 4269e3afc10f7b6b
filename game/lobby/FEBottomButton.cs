namespace TeeSurge;

/// <summary>The lobby's bar of main pages.</summary>
public partial class FEBottomButton : Component
{
    public static FEBottomButton? sMain;
    static FEBottomButton() => Loop.Resetting += () => sMain = null;

    public List<Node> vUnderButton = [];

    public void AlarmMenu(EMainMenu pMenu) { }
}
