/*
 * Compares the signs and card counts on screen with what the loaded tables should give for a tour
 * or a bag. Popup, championship entry and reward row come from their layouts and are filled by
 * Init, after which the tests read sprites and texts.
 */
namespace TeeSurge.Tests;

/// <summary>What cards and lists tell before somebody plays.</summary>
[Collection("Loop")]
public sealed class RuleAndRewardTests : UiFixture
{
    public RuleAndRewardTests() => LoadTables();

    /// <summary>
    /// Finds the name of a sprite by trying 5 steps of 3 kinds, 15 in all. Single throws if none or
    /// more than one of them matches.
    /// </summary>
    static string Sign(Image image) =>
        Enumerable.Range(1, 5).SelectMany(step => (string[])[$"tee{step:D2}", $"wind{step:D2}", $"arrow{step:D2}"]).Single(name => Equals(Assets.Load<Sprite>("tour_rule_icon_" + name), image.Sprite));

    /// <summary>The limits differ between a tour and a championship.</summary>
    [Theory, InlineData(1, "tee02", "wind01", "arrow01", "arrow01"), InlineData(5, "tee02", "wind02", "arrow01", "arrow02"), InlineData(9, "tee03", "wind03", "arrow01", "arrow03")]
    public void SignsOfRulesTellHowHardATourIs(int number, string tee, string wind, string arrow, string champsArrow)
    {
        var tour = GolfTourSpecTable.get.GetSpec(number)!;
        var popup = Make<NewTourRulePopup>("Prefab/NewPopup/N_Popup_RulesInfo");
        popup.Init(tour);
        Assert.Equal((tee, wind, arrow), (Sign(popup.vTeeSign), Sign(popup.vWindSign), Sign(popup.vArrowSign)));
        var rules = EngineObject.Clone(Layouts.Template("modes/champs_entry")!, PopupLayer).GetBelow<TourRule>(true)!;
        rules.Init(tour);
        // The items must stand in the order tee, wind, arrow. Tour 5 shows arrow01 in the popup
        // but arrow02 here.
        Assert.Equal([tee, wind, champsArrow], rules.vTourRuleItems.Select(item => Sign(item.Child("Sign")!.Get<Image>()!)));
    }

    /// <summary>Only the winner's bag holds a legend card.</summary>
    [Theory, InlineData(12400101, "104 1 8 26"), InlineData(12300101, "44 3 10"), InlineData(12100101, "8 1")]
    public void APlaceOfTheChampionshipNamesItsRareCards(int bag, string cards)
    {
        var row = Make<ChampionShipRewardItem>("modes/champs_reward");
        row.Init(4, bag);
        // Counts whose parent is hidden drop out, so "44 3 10" is a row with one of its four
        // places missing.
        Assert.Equal(cards, string.Join(' ', ((Text[])[row.vCards, row.vLegend, row.vHero, row.vRare]).Where(text => text.Node.Parent!.Active).Select(text => text.Value)));
    }
}
