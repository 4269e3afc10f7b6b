/*
 * Shows an amount of gems with one of four icons, by thresholds that depend on the season type.
 */
namespace TeeSurge;

/// <summary>Gems that a pass gives, large.</summary>
public sealed class PassRewardGemPopup : BasePopup
{
    public Text vGem = null!;
    public Image vIcon = null!;

    public void Init(int pValue)
    {
        vGem.Value = Words.Of(pValue);
        var (config, isOld) = (GameConfig.get, NewGolfPassMgr.instance.aSeasonType is SeasonType.Old or SeasonType.Intermediate);
        int[] steps = isOld ? [config.aPassGemIcon02, config.aPassGemIcon03, config.aPassGemIcon04] : [config.aNewPassGemIcon01, config.aNewPassGemIcon02, config.aNewPassGemIcon03];
        // Each threshold reached moves one icon up: were they 10, 50 and 100, a value of 60 would
        // reach two and give 03.
        vIcon.Sprite = Assets.Load<Sprite>($"surge_pass_reward_icon_0{1 + steps.Count(step => pValue >= step)}");
        ActivePopup();
    }

    public void Sample() => Init(60);
}
