/*
 * Walks through the quests of the player's version with one account, so each gift is asked for
 * with the earlier ones already taken.
 */
namespace TeeSurge.Tests;

public sealed class TrophyGiftTests : LocalWorld
{
    /// <summary>Each gift of the road comes once, and none before its trophies.</summary>
    [Fact]
    public void EachGiftComesOnce()
    {
        Begin();
        foreach (var quest in QuestSpecTable.get.GetQuestSpecSortedList(Me.Info.aQuestVersion)!.aList)
        {
            HttpPacketGetTrophyQuestReward? Take() => Ask(new HttpPacketGetTrophyQuestReward { vQuestId = quest.aQuestId });
            // For a gift at 100 trophies, 99 gets nothing, 100 gets it, and asking again at 100
            // gets nothing.
            Do(() => Me.Info.aMaxTrophies = quest.aTrophyCount - 1);
            Assert.Null(Take());
            Do(() => Me.Info.aMaxTrophies = quest.aTrophyCount);
            var reply = Take();
            Assert.Equal(quest.aQuestId, reply?.vTrophyQuest?.aQuestId);
            Assert.NotEmpty(reply!.vRewardList!.aRewardList);
            Assert.Null(Take());
        }
    }
}
