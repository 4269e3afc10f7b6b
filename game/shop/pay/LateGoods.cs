using System.Collections;

namespace TeeSurge;

/// <summary>Goods whose purchase broke off. The server delivers them as mails of a kind of their own.</summary>
public static class LateGoods
{
    /// <summary>What the title of such a mail begins with.</summary>
    public const string cTitle = "EFFECTUATE,";

    /// <summary>Opens one after the other, each with its show. The lobby does so as long as it has no inbox to open them in.</summary>
    public static IEnumerator Open(Component lobby)
    {
        foreach (var mail in GameUserData.main.aInbox.Where(mail => mail.aTitle?.StartsWith(cTitle, StringComparison.Ordinal) == true).ToList())
        {
            Hold? hold;
            while ((hold = GameLock.Hold("LateGoods", lobby)) == null) yield return null;
            if (HttpClient.main is not { } server)
            {
                hold.Dispose();
                yield break;
            }
            var goods = server.RequestOpenMail(mail.aIdx);
            yield return goods;
            hold.Dispose();
            if (goods.aCode != ERRCODE.NONE) continue;
            var reward = mail.aRewardData;
            if (reward.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM)
            {
                if (goods.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
                Rewards.Fly(reward.aRewardType, reward.aCount);
                continue;
            }
            var shown = false;
            Rewards.Show(goods, Math.Max(1, mail.aRating), () => shown = true);
            while (!shown) yield return null;
        }
    }
}
