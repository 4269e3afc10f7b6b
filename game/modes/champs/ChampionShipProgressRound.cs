namespace TeeSurge;

/// <summary>The rounds one below the other, with the player's mark at the one that he has reached.</summary>
public sealed class ChampionShipProgressRound : Component
{
    /// <summary>Qualifying, opening round, final.</summary>
    public List<ChampionShipRoundItem> vRounds = [];
    public Node vUsersSlotObj = null!;

    public void Init(GMEventChampionShip pEvent, int pMyRound)
    {
        foreach (var item in vRounds)
        {
            item.Node.Active = item.vRoundType != ChampsClock.cOpening || pEvent.aOpeningActivate;
            item.Init(pEvent);
        }
        vUsersSlotObj.Active = pMyRound >= 1 && pMyRound <= vRounds.Count;
        if (!vUsersSlotObj.Active) return;
        vUsersSlotObj.SetParent(vRounds[pMyRound - 1].vUserSlotParent, false);
        vUsersSlotObj.GetBelow<CommonUserSlot>(true)!.Init(GameUserData.main.aProfile, false);
    }
}

/// <summary>One round: what became of the player in it, or when it begins or ends.</summary>
public sealed class ChampionShipRoundItem : Component
{
    public enum Look { NotStarted, Processing, Succeeded, Failed, NotQualified }

    public int vRoundType = 1;
    public Image vIcon = null!, vIconBG = null!;
    public Text vTextRound = null!, vTextHoles = null!, vTextCloseDesc = null!;
    public Countdown vOpenRemainTime = null!;
    public Node vOpenClock = null!, vUserSlotParent = null!, vStamp = null!;

    public void Init(GMEventChampionShip pEvent)
    {
        var look = GetLook(pEvent, GameUserData.main.aChampsData.GetResult, vRoundType);
        var isActive = look is Look.Succeeded or Look.Processing;
        vIcon.Sprite = Assets.Load<Sprite>($"champ_round_icon_{vRoundType:D2}{(isActive ? "" : "_dis")}");
        vIconBG.Sprite = Assets.Load<Sprite>(isActive ? $"champ_round_bg_{vRoundType:D2}" : "panel_night");
        vTextRound.Value = Words.Of("Championship_PopupRule_Round" + vRoundType);
        vTextHoles.Value = Words.Of("Championship_Holes", vRoundType switch { ChampsClock.cOpening => pEvent.aOpeningHole, ChampsClock.cFinal => pEvent.aFinalHole, _ => pEvent.aQualifyingHole });
        vStamp.Active = look == Look.Succeeded;
        vOpenClock.Active = look == Look.Processing;
        vTextCloseDesc.Show(look != Look.Processing);
        if (look == Look.Processing) vOpenRemainTime.Begin(TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, pEvent.GetRoundRemainTime())));
        vTextCloseDesc.Value = look switch
        {
            Look.Succeeded => Words.Of("Championship_Prom_Suc"),
            Look.Failed when GameUserData.main.aChampsData.aDivision != 0 => Words.Of("Championship_Prom_Fail"),
            Look.Failed or Look.NotQualified => Words.Of("Championship_Prom_NoQual"),
            _ when vRoundType == ChampsClock.cQualifying => Words.Of("Championship_StartAt", Words.Of("Championship_PopupRule_Round1")),
            _ => Words.Of("Championship_EndAt", Words.Of("Championship_PopupRule_Round" + (vRoundType - (vRoundType == ChampsClock.cFinal && !pEvent.aOpeningActivate ? 2 : 1)))),
        };
    }

    /// <param name="pResult">The player's, by round and session.</param>
    public static Look GetLook(GMEventChampionShip pEvent, Func<int, int, CHAMPS_RESULT> pResult, int pRound)
    {
        // A list of results would have the runtime compile methods for it while the page opens.
        var (qualifying, hasQualified) = (Look.Failed, false);
        for (var session = 1; session <= pEvent.aQualifyingCount; session++)
        {
            var result = pResult(ChampsClock.cQualifying, session);
            hasQualified |= result == CHAMPS_RESULT.PASS;
            // A session that was missed or lost may be followed by a better one.
            if (qualifying == Look.Failed) qualifying = result switch { CHAMPS_RESULT.PASS => Look.Succeeded, CHAMPS_RESULT.NOT_COMPLETE => Look.Processing, _ => Look.Failed };
        }
        if (pRound == ChampsClock.cQualifying) return qualifying;
        if (pEvent.aRound == ChampsClock.cQualifying) return Look.NotStarted;
        if (pRound == ChampsClock.cFinal && pEvent.aRound == ChampsClock.cOpening && pEvent.aOpeningActivate && hasQualified) return Look.NotStarted;
        var hasReached = pRound == ChampsClock.cFinal && pEvent.aOpeningActivate ? pResult(ChampsClock.cOpening, 1) == CHAMPS_RESULT.PASS : hasQualified;
        return pResult(pRound, 1) switch
        {
            CHAMPS_RESULT.NOT_COMPLETE => Look.Processing,
            CHAMPS_RESULT.FAIL => Look.Failed,
            CHAMPS_RESULT.PASS => Look.Succeeded,
            // While the last round's result is shown, nothing is known of this one yet.
            _ when hasReached && pRound == pEvent.aRound => Look.Processing,
            _ => Look.NotQualified,
        };
    }
}
