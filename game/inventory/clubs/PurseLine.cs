namespace TeeSurge;

/// <summary>What the player has to spend, where a popup's shade hides the lobby's bar.</summary>
public sealed class PurseLine : Component
{
    public Text vCoins = null!, vGems = null!;

    protected override void WhenEnabled() => Follow(GameUserData.Changed, Show);

    void Show() => (vCoins.Value, vGems.Value) = (Words.Of(GameUserData.main.aTotalCoins), Words.Of(GameUserData.main.aTotalGems));
}
