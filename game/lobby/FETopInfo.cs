using System.Globalization;

namespace TeeSurge;

/// <summary>The lobby's bar with the player's name and purse.</summary>
public partial class FETopInfo : Component
{
    public static FETopInfo? sMain;
    static FETopInfo() => Loop.Resetting += () => sMain = null;

    /// <summary>Where coins and gems fly to.</summary>
    [Optional] public Node? vCoinImgTr, vGemImgTr;
    public Node[] vCoinMiddleTr = [];

    public void StartCoinAnim(int pAmount, float pTime) => UpdateUserInfo();
    public void StartGemAnim(int pAmount, float pTime) => UpdateUserInfo();
    [Optional] public Text? vName, vCoins, vGems;

    protected override void WhenCreated() => sMain = this;
    protected override void WhenStarted() => Follow(GameUserData.Changed, UpdateUserInfo);

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    public void UpdateUserInfo()
    {
        if (GameUserData.main.aProfile?.aUserInfo is not { } user) return;
        if (vName) vName.Value = user.aNickname ?? "";
        if (vCoins) vCoins.Value = (user.aCoins?.aTotal ?? 0).ToString("N0", CultureInfo.InvariantCulture);
        if (vGems) vGems.Value = (user.aGems?.aTotal ?? 0).ToString("N0", CultureInfo.InvariantCulture);
    }
}
