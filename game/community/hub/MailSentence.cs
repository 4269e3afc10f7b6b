/*
 * Turns a mail into the sentence that the inbox shows for it. Of splits title and message at their
 * commas, chooses a text by the first part of the title and fills it from the other parts.
 * Purchases go through Bought, which looks up amounts and names in the shop and box tables. A
 * title without a match, or a null from Bought, ends at Plain, the message itself.
 */
using System.Globalization;
using static TeeSurge.GameNetworkProtocol;
using static TeeSurge.MailTitle;

namespace TeeSurge;

/// <summary>What the inbox makes of a mail's title.</summary>
public static class MailSentence
{
    /// <summary>A mail that can't be understood shows its plain message.</summary>
    public static string Of(Mail pMail)
    {
        var title = (pMail.aTitle ?? "").Split(',');
        var message = (pMail.aMessage ?? "").Split(',');
        // A missing part counts as empty instead of throwing: "LEAGUE,3,4" has "4" at 2 and "" at
        // 3.
        string Value(int pIndex) => title.ElementAtOrDefault(pIndex) ?? "";
        // The length guards protect the indexing of the message; when it has too few parts, the
        // mail falls through to Plain.
        return title[0] switch
        {
            "LEAGUE" => Words.Of("Social_Inbox_RewardRank_League", Value(2)),
            "CHAMPIONSHIP" => Value(2) != "0" ? Words.Of("Social_Inbox_RewardRank_Champs", Value(2)) : Words.Of("Inbox_RewardRank_ChampsDrop"),
            cLeftBehind => Words.Of("Inbox_Pass_Reward"),
            "SETTLESURGEPASS" when message.Length >= 5 => Words.Of("Inbox_SurgePass_Reward", message[3]),
            cClanRoad => Words.Of("Inbox_ClanQuest_Reward"),
            cBought => Bought(pMail, Value(1), Value(2), Value(3)) ?? Plain(pMail),
            "SPECIALSHOT" => Words.Of("Inbox_SpecialShot", Value(1)),
            cKey => Words.Of(pMail.aMessage),
            cDailyBest => Words.Of("Community_Best_Reward_Daily"),
            cWeeklyBest => Words.Of("Community_Best_Reward_Weekly", Value(1)),
            "LONGDRIVER" => Words.Of("LongDrive_mail_Reward", Value(1)),
            cComeback => Words.Of("Reward_Push_Login"),
            "CLANBATTLE" => Words.Of("Inbox_ClanBattle", Value(1)),
            cBattleRound => Words.Of("Inbox_ClanBattleRound", Value(1), Value(2)),
            "CLAN_BONUS" when message.Length >= 2 => Words.Of("ClanBonus_Inbox_Text01", message[0], Words.Of(message[1])),
            "START_PACKAGE" => Words.Of("StartPakage_inbox_msg01"),
            _ => Plain(pMail),
        };
    }

    /// <summary>
    /// Messages carry a line break as a backslash and an n, which become a real one here.
    /// </summary>
    static string Plain(Mail pMail) => (pMail.aMessage ?? "").Replace("\\n", "\n");

    /// <summary>What was paid for and delivered late.</summary>
    static string? Bought(Mail pMail, string pType, string pWhat, string pRow)
    {
        if (!Enum.TryParse<REWARD_TYPE>(pType, out var type)) return null;
        // If this isn't a number, code stays 0 and the lookups below run with 0.
        int.TryParse(pWhat, CultureInfo.InvariantCulture, out var code);
        switch (type)
        {
            case REWARD_TYPE.COIN: return $"{Words.Of(ShopSpecialGoldOfferSpecTable.get.GetSpec(code)?.aGetGold ?? pMail.aRewardData.aCount)} {Words.Of("Common_Coin")}";
            case REWARD_TYPE.GEM when pWhat is not ("Shop Cash" or "SP Cash"): return Gems(pMail.aRewardData.aCount);
            case REWARD_TYPE.GEM:
                // For these two names the amount stands in a table row, not in the reward. An
                // unreadable or unknown row gives null, and so the plain message.
                return !int.TryParse(pRow, CultureInfo.InvariantCulture, out var row) ? null
                    : pWhat == "Shop Cash" ? ShopCashSpecTable.get.GetSpec(row) is { } cash ? Gems(cash.aGetCash) : null
                    : ShopSpecialSpecTable.get.GetSpec(row) is { } special ? Gems(special.aItemCount) : null;
            // A box without a spec is named by the mail's rating; with a rating of 0 it goes on to
            // the default.
            case REWARD_TYPE.GOLFBOX when GolfBoxSpecTable.get.GetSpec(code) is { } box: return box.GetBoxName();
            case REWARD_TYPE.GOLFBOX when pMail.aRating != 0: return GolfBoxSpec.GetBoxName(pMail.aRating);
            // A message of the mail's own wins over the name of the goods: null makes Of show it.
            default: return string.IsNullOrEmpty(pMail.aMessage) ? ShopGoods.Name(pMail.aRewardData) : null;
        }

        static string Gems(long pCount) => $"{Words.Of(pCount)} {Words.Of("Common_Gem")}";
    }
}
