namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class TrophyRoadTests : UiFixture
{
    const float cPitch = 570, cMark = 62;

    public TrophyRoadTests() => LoadTables();

    /// <summary>A gauge that arrives early promises a gift that can't be taken.</summary>
    [Fact]
    public void TheGaugeArrivesWithTheTrophies()
    {
        var road = QuestSpecTable.get.GetQuestSpecSortedList(1)!;
        var last = -1f;
        for (var trophies = 0; trophies <= road[road.Count - 1]!.aTrophyCount + 100; trophies++)
        {
            var height = TrophyQuestPopup.GaugeAt(road, trophies, cPitch);
            Assert.True(height >= last, $"{trophies}: the gauge falls from {last} to {height}");
            Assert.Equal(road.aList.Count(quest => quest.aTrophyCount <= trophies), (int)MathF.Floor((height + cMark + 0.01f) / cPitch));
            last = height;
        }
    }

    /// <summary>
    /// Whatever a golfer wins and loses in the last two tours: where a win brings nothing more and the last gift is still ahead, he is told of a tour that leads there.
    /// </summary>
    [Fact]
    public void NobodyStaysShortOfTheLastGift()
    {
        var end = QuestSpecTable.get.GetQuestSpecSortedList(1)!.aList[^1].aTrophyCount;
        GolfTourSpec[] tours = [GolfTourSpecTable.get.GetSpec(8)!, GolfTourSpecTable.get.GetSpec(9)!];
        // A handful of matches lost in the tour before is made good in the last one.
        Assert.True(tours[1].aTourOpenTrophy - 9 * tours[0].aLosingTrophy + tours[1].aMaxTrophy >= end);

        // He came with the fewest trophies that open the first of them.
        var before = tours[0].aTourOpenTrophy;
        var seen = new bool[tours[0].aMaxTrophy + 1, tours[1].aMaxTrophy + 1, 2];
        Stack<(int First, int Last, bool Open)> ways = new([(0, 0, false)]);
        var full = 0;
        while (ways.TryPop(out var at))
        {
            var total = before + at.First + at.Last;
            at.Open = TourPrice.IsOpen(tours[1], total, at.Open);
            if (total >= end || seen[at.First, at.Last, at.Open ? 1 : 0]) continue;
            seen[at.First, at.Last, at.Open ? 1 : 0] = true;
            foreach (var won in (bool[])[true, false])
            {
                ways.Push(at with { First = tours[0].GetTrophies(at.First, won) });
                if (at.Open) ways.Push(at with { Last = tours[1].GetTrophies(at.Last, won) });
            }
            if (at.First < tours[0].aMaxTrophy && at.Last < tours[1].aMaxTrophy) continue;
            full++;
            Dictionary<int, int> mine = new() { [8] = at.First };
            if (at.Open) mine[9] = at.Last;
            Assert.Equal(at.Last < tours[1].aMaxTrophy ? tours[1] : tours[0], GolfTourSpecTable.get.FindTrophies(mine));
        }
        Assert.NotEqual(0, full);
    }

    /// <summary>What trophies opened stays open when they are lost, and is there once.</summary>
    [Fact]
    public void RowsShowWhatCanBeTaken()
    {
        Samples.Player();
        var road = Layouts.Create("seasons/road", PopupLayer)!.Get<TrophyQuestPopup>()!;
        road.Show(150, 60);
        GameUserData.main.aProfile!.UpdateAccumRecord(new() { aTotalTrophies = 90 });
        Frames(60, 0.04f);
        var rows = road.Node.AllBelow<NewTrophyQuestListItem>().Where(row => row.Node.Active && row.aQuest != null).ToDictionary(row => row.aQuest!.aTrophyCount, row => row.aProgressType);
        Assert.Equal((NewTrophyQuestListItem.EProgressType.Completed, NewTrophyQuestListItem.EProgressType.CollectReward, NewTrophyQuestListItem.EProgressType.CollectReward, NewTrophyQuestListItem.EProgressType.Progressing),
            (rows[60], rows[100], rows[150], rows[200]));
    }

    /// <summary>Who has come far beyond the first days' free package is led back to it, once a day.</summary>
    [Theory, InlineData(1_400, 100), InlineData(100, 1_400), InlineData(470, 490)]
    public void TheRoadRunsToTheFreePackage(int trophies, int free)
    {
        Samples.Player();
        GameUserData.main.SetUserDailyReward([new() { aAssetId = (int)eStartPackageType.eEvent, aLoginDay = 1 }]);
        GameUserData.main.SetDailyRewardEvent(new() { max_trophy = free });
        var road = Layouts.Create("seasons/road", PopupLayer)!.Get<TrophyQuestPopup>()!;
        road.Show(trophies, trophies);
        Frames(90, 0.04f);
        Assert.InRange(road.startPackageTooltip.Position.Y, 0, 1_500);
        Assert.True(road.startPackageTooltip.Node.Active);
        road.Init(false);
        Frames(90, 0.04f);
        Assert.False(road.startPackageTooltip.Node.Active);
        Assert.InRange(road.vTag.Position.Y, 0, 1_500);
    }

    /// <summary>Who taps a far gift again reads on; a touch elsewhere closes what it says.</summary>
    [Fact]
    public void AFarGiftKeepsItsTooltipAtASecondTap()
    {
        Samples.Player();
        var road = Layouts.Create("seasons/road", PopupLayer)!.Get<TrophyQuestPopup>()!;
        road.Show(150, 150);
        Frames(60, 0.04f);
        var far = road.Node.AllBelow<NewTrophyQuestListItem>().First(row => row.aQuest?.aTrophyCount == 200);
        var opened = 0;
        road.vTooltip.Node.Add<Probe>().Shown = () => opened++;
        for (var tap = 0; tap < 3; tap++)
        {
            Tap(far.vNormalBar);
            Frames(30, 0.04f);
            Assert.True(road.vTooltip.Node.Active);
        }
        Assert.Equal(1, opened);
        Tap(540, 1800);
        Frames(30, 0.04f);
        Assert.False(road.vTooltip.Node.Active);
    }

    /// <summary>The first visit's window shows the legend alone; what can be taken beside it is back when the guide is over.</summary>
    [Fact]
    public void TheGuideToTheLegendCutsNoButton()
    {
        Samples.Player();
        var road = Layouts.Create("seasons/road", PopupLayer)!.Get<TrophyQuestPopup>()!;
        road.Show(470, 350);
        road.Init();
        Frames(150, 0.04f);
        var above = road.Node.AllBelow<NewTrophyQuestListItem>().First(row => row.aQuest?.aTrophyCount == 450);
        Assert.Equal((0, false), (road.vTrophyLegendTutorial.aStep, above.vReady.Active));
        road.vTrophyLegendTutorial.End();
        Assert.True(above.vReady.Active);
    }

    sealed class Probe : Component
    {
        public Action? Shown;
        protected override void WhenEnabled() => Shown?.Invoke();
    }

    [Fact]
    public void TheMarkOnTheRoadWearsTheGolfersFace()
    {
        Samples.Player();
        var own = GameUserData.main.aProfile!;
        own.aUserInfo!.aGSN = 1000004;
        var road = Layouts.Create("seasons/road", PopupLayer)!.Get<TrophyQuestPopup>()!;
        road.Show(150, 60);
        Frames(2, 0.04f);
        Assert.Equal(CommonUserSlot.Portrait(1000004), road.vFace.vPicture!.Sprite);
    }
}
