using System.Collections;

namespace TeeSurge;

public sealed partial class TrophyQuestPopup
{
    const int cClubShow = 4;

    /// <summary>A gift that is open is taken; of any other one the tooltip tells why not.</summary>
    public void Tapped(NewTrophyQuestListItem row)
    {
        if (row.aQuest is not { } quest) return;
        if (row.aProgressType == NewTrophyQuestListItem.EProgressType.CollectReward) Run(Take(row, quest));
        else vTooltip.Tell(GolfQuest.IsTaken(quest) ? Words.Of("Quest_Tooltip_AlreadyRecv") : Words.Of("Quest_Tooltip_RequireTrophy", Words.Of(quest.aTrophyCount)), row.aGift, row.vTooltipRef.Position);
    }

    /// <summary>The row may show another step when the answer comes, so the step is kept from the tap.</summary>
    IEnumerator Take(NewTrophyQuestListItem row, QuestSpec quest)
    {
        using var ask = this.Ask(server => server.RequestGetTrophyQuestReward(quest.aQuestId), vRequestWaitTime);
        if (!ask.aIsSent) yield break;
        row.ShowTaking(true);
        yield return ask;
        if (ask.aReply is { } reply) Give(quest.aReward, reply);
        ShowTaken();
    }

    void ShowTaken()
    {
        UpdateCurrentIdx();
        ShowHint();
        Refill();
        GolfQuest.UpdatePanel();
    }

    /// <summary>Bags and clubs open in the show; the rest flies to where it belongs.</summary>
    internal static void Give(RewardData gift, HttpPacketReward reply)
    {
        if (gift.aRewardType is REWARD_TYPE.GOLFBOX or REWARD_TYPE.TROPHY_QUEST_LEGEND or REWARD_TYPE.GOLFCLUB)
        {
            var box = GolfBoxSpecTable.get.GetSpec(gift.aCode);
            if (box == null && gift.aRewardType != REWARD_TYPE.GOLFCLUB) Logger.LogError("NewTrophyQuestListItem REWARD_TYPE.GOLFBOX boxSpec is null : " + gift.aCode);
            Rewards.Show(reply, box?.aBoxRating ?? cClubShow);
            return;
        }
        if (reply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        if (gift.aRewardType != REWARD_TYPE.GOLFBALL) Rewards.Fly(gift.aRewardType, gift.aCount);
        else Rewards.FlyBalls(gift.aCount, gift.aCode);
    }
}
