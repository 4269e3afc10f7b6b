namespace TeeSurge;

/// <summary>What a founder chooses, and what a master may change later. An emblem is replaced, never altered.</summary>
public sealed record ClanDraft(string aName, int[] aEmblem, int aNation, int aTendency, int aJoinType, string aIntroduce)
{
    public ClanDraft(ClanInfoData clan) : this(clan.aClanName, clan.aEmblemValues, clan.aNation, clan.aTendency.GetValue(), clan.aJoinType.GetValue(), clan.aIntroduce) { }

    /// <summary>A new clan: anyone may join, and one of three greetings stands there already.</summary>
    public static ClanDraft First(long gsn) => new("", RandomEmblem(), 0, (int)Clan_Tendency.All, (int)Clan_Jointype.Auto, Greeting(gsn));
    public static string Greeting(long gsn) => Words.Of($"Clan_Desc_Sample_{Math.Abs(gsn % 3) + 1}");

    /// <summary>Never the last choice of a row.</summary>
    public static int[] RandomEmblem() => [.. ClanRules.aEmblemChoices.Select(choices => Random.Shared.Next(1, Math.Max(2, choices)))];
}

public enum ClanSetting { Name, Emblem, Nation, Tendency, JoinType, Introduce }
