namespace TeeSurge;

/// <summary>Results of attempts that the server doesn't have yet. Each waits in the preferences until it has answered, also for the next run of the game.</summary>
public static class LeftResults
{
    static GameUserData User => GameUserData.main;

    /// <param name="pShot">As it is stored.</param>
    /// <param name="pEnd">Hears whether it is through.</param>
    /// <param name="pShow">Opens the bag that the drive has won, and then goes on. Without it the player just has what was in it.</param>
    public static void SendDrive(HttpClient? pServer, string pShot, Action<bool> pEnd, Action<HttpPacketLDUserShot, Action>? pShow = null)
    {
        var stored = User.aGolfLongDriverTimerPref;
        if (!pServer || Read(pShot) is not { } shot)
        {
            stored.SetPlayEventShot("");
            pEnd(true);
            return;
        }
        pServer.RequestLDUserShot(Number(shot, "eventid"), Number(shot, "season"), Number(shot, "record"), Number(shot, "encryption"), Log(shot), (code, reply) =>
        {
            var isAnswered = HttpClient.IsAnswered(code);
            if (isAnswered) stored.SetPlayEventShot("");
            if (code == ERRCODE.NONE)
            {
                HttpClient.TakePassPoints(reply.vSurgePassAchieve, reply.vAddTierPoint, reply.vAddBonusPoint, reply.vAddHiddenPoint);
                if (reply.vRewardList != null && pShow != null)
                {
                    pShow(reply, () => pEnd(true));
                    return;
                }
                if (reply.vRewardList != null && reply.vFinalAfterReward is { } final) User.UpdateAfterReward(final);
            }
            pEnd(isAnswered);
        });
    }

    /// <inheritdoc cref="SendDrive"/>
    public static void SendPutt(HttpClient? pServer, string pShot, Action<bool> pEnd)
    {
        var stored = User.aGolfPuttChallengeTimerPref;
        if (!pServer || Read(pShot) is not { } shot)
        {
            stored.SetPlayEventShot("");
            pEnd(true);
            return;
        }
        pServer.RequestPuttUserShot(Number(shot, "season"), Number(shot, "success"), Number(shot, "encryption"), Log(shot), (code, _) =>
        {
            var isAnswered = HttpClient.IsAnswered(code);
            if (isAnswered) stored.SetPlayEventShot("");
            pEnd(isAnswered);
        });
    }

    /// <summary>None for a text that can't be sent: it goes, or every start would stumble over it.</summary>
    static JsonObj? Read(string pShot)
    {
        try
        {
            if (Json.Parse(pShot) is JsonObj shot) return shot;
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or System.Text.Json.JsonException)
        {
            Logger.LogError("A stored result can't be read: " + e.Message);
        }
        return null;
    }

    static int Number(JsonObj pShot, string pKey) => ParseUtil.GetInt(pShot, pKey, 0);
    static PlayEventShot.PlayEventLog Log(JsonObj pShot) => Wire.Read<PlayEventShot.PlayEventLog>(pShot.GetValueOrDefault("playeventlog"));
}
