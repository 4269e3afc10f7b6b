namespace TeeSurge;

/// <summary>The lobby's bar with the player's name and purse.</summary>
public partial class FETopInfo : Component
{
    public static FETopInfo? sMain;
    static FETopInfo() => Loop.Resetting += () => sMain = null;

    /// <summary>Where coins and gems fly to.</summary>
    [Optional] public Node? vCoinImgTr, vGemImgTr;
    public Node[] vCoinMiddleTr = [];

    public void StartCoinAnim(int pAmount, float pTime) { }
    public void StartGemAnim(int pAmount, float pTime) { }
    public void UpdateUserInfo() { }
}
