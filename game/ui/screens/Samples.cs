using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>What screens show when they are looked at by themselves.</summary>
public static class Samples
{
    internal static readonly string[] Names = ["Mia", "Bruno", "민서", "Olga", "Tomás", "Yuki", "Amara", "Henrik", "Zoé", "서준", "Lucía", "Kwame"];

    /// <summary>The session of a player who has come some way.</summary>
    public static void Player()
    {
        Holiday(false);
        var session = GameUserData.main;
        session.CreateDummyData();
        session.aProfile!.UpdateUserInfo(new() { aGSN = 1, aNickname = Names[0], aCurrentLeague = "1,1005,1", aMaxTrophies = 1240, aQuestVersion = 1, aCoins = new() { aCoins = 24_850 }, aGems = new() { aGems = 1320 } });
        session.aProfile.UpdateAccumRecord(new() { aTotalTrophies = 1240 });
        session.UpdateTutorialRewardAmount(30);
        session.UpdateMyClanInfo([new() { vProfile = new(session.aProfile.aUserInfo, session.aProfile.aAccumRecord, new() { aClan = ClanScreens.Record(1), aClanUser = new() { aGSN = 1 } }, []) }]);
    }

    /// <summary>In the middle of a holiday or far from any, whatever day it is.</summary>
    internal static void Holiday(bool pOn)
    {
        var config = GameConfig.get;
        string Date(double days) => pOn ? TimeUtil.UtcNow.AddDays(days).ToString("O", System.Globalization.CultureInfo.InvariantCulture) : "";
        string open = Date(-1), close = Date(6.3);
        (config.aChristmas_Event_Championship_Opendate, config.aChristmas_Event_Championship_Closedate) = (open, close);
        (config.aChristmas_Event_Long_Putting_Opendate, config.aChristmas_Event_Long_Putting_Closedate) = (open, close);
        (config.aChristmas_Event_Clan_Battle_Opendate, config.aChristmas_Event_Clan_Battle_Closedate) = (open, close);
        (config.aChristmas_Event_LongDrive_Opendate, config.aChristmas_Event_LongDrive_Closedate) = (open, close);
        (config.aChristmas_Event_Prize_Opendate, config.aChristmas_Event_Prize_Closedate) = (open, close);
    }

    /// <summary>Puts the holes' pictures where they would lie if the content server had sent them.</summary>
    internal static void HolePictures()
    {
        foreach (var map in GolfMapSpecTable.get.aSpecs.Values)
        {
            var made = Path.Combine(AppContext.GetData("ContentRoot") as string ?? "", "cdn/TourMapImg", map.aMapImageName + ".png");
            if (!File.Exists(made) || ImageDownloader.LocalFile(made) is not { } file) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Copy(made, file, true);
            Preferences.Set(file, map.aMapVersion);
        }
    }

    /// <summary>Another golfer, each number a different one; 0 is the player.</summary>
    public static UserProfile Golfer(int number) => new()
    {
        aUserInfo = new() { aGSN = number + 1, aNickname = Names[number % Names.Length], aCurrentLeague = $"1,{1002 + number % 12},1" },
        aAccumRecord = new() { aTotalTrophies = 1240 - number * 37 % 1200 },
    };
}
