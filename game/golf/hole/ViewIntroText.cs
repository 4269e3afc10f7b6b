/*
 * Builds the lines of text and voice shown before a turn, for the golfer whose index is passed in.
 * GetWeatherText and GetText both look up that golfer's hole with Find and return an empty list
 * when there is nothing to say. GetText decides by play mode, then turn count, then ground, and
 * hands over to Start, Turn or Putt. Line and Named finally turn a table key into a localized
 * text.
 */
namespace TeeSurge;

/// <summary>Chooses what the golfer is told before a turn.</summary>
public sealed class ViewIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec)
{
    /// <summary>
    /// Cast once, because the ground's type is compared as a number.
    /// </summary>
    const int cGreen = (int)GolfGroundSpec.EGROUND_TYPE.Green;
    static readonly string[] sOrdinals = ["1st", "2nd", "3rd", "4th", "5th", "6th", "7th", "8th", "9th"];

    public GolfMapSpec? aGolfMapSpec => pGolfMapSpec;

    /// <summary>Only the first golfer's first turn begins with the weather.</summary>
    public List<BETextInfo> GetWeatherText(int pCurrentIndex, E_PLAY_MODE pPlayMode, E_PLAY_TYPE pPlayType, int pWeather)
    {
        var (hole, other) = Find(pCurrentIndex);
        if (hole == null || pPlayType != E_PLAY_TYPE.EPLAY || pPlayMode == E_PLAY_MODE.ESHOOT_OUT || hole.aTurnCount > 1) return [];
        // && binds before ||: against others only the golfer with index 0 passes, while a lone
        // golfer passes with any index.
        if (other && hole.aGolfer.aIndex > 0 || TutorialHooks.IsGame()) return [];
        return pWeather switch { 1 => [Line("Caddie_msg_02", "notice", 18)], 2 => [Line("Caddie_msg_03", "notice", 19)], _ => [] };
    }

    public List<BETextInfo> GetText(int pCurrentIndex, E_PLAY_MODE pPlayMode, GolfGroundSpec? pGround)
    {
        var (hole, other) = Find(pCurrentIndex);
        if (hole == null) return [];
        // Both events answer before the tutorial and turn checks, so neither affects them.
        if (pPlayMode == E_PLAY_MODE.EPUTT_CHALLENGE) return [Line("PuttingChallenge_BE_Start_Msg")];
        if (pPlayMode == E_PLAY_MODE.ELONG_DRIVER) return [Line("BE_LongDriver_Start_Msg", "notice", 17)];
        var mine = hole.aControlType == Golfer.ECONTROL_TYPE.CONTROL;
        var name = hole.aGolfer.aUserStatus.vName;
        var special = hole.aGolfTour.aTourInfo is { aChampionShipTour: true } or { aMatchClanBattle: not null };
        // Turn counts 0 and 1 are both the first turn. With others present, a golfer with an index
        // above 0 gets the ordinary turn line, since someone else went first.
        if (hole.aTurnCount < 2) return other && hole.aGolfer.aIndex > 0 ? Turn(mine, name) : Start(mine, name, pPlayMode, hole.aTurnCount, special);
        // An unknown ground is null, which differs from cGreen and so counts as off the green.
        if (pGround?.aGroundType != cGreen) return special ? Start(mine, name, pPlayMode, hole.aTurnCount, true) : Turn(mine, name);
        if (special)
        {
            // In special matches the putt lines go by strokes under par and are shown for
            // opponents as well.
            if (hole.GetUnderPar is not (1 or 2)) return Start(mine, name, pPlayMode, hole.aTurnCount, true);
            return TutorialHooks.IsGame() ? [] : [hole.GetUnderPar == 2 ? Line("BE_Putt_For_Eagle", "for_eagle", 14) : Line("BE_Putt_For_Birdie", "for_birdie", 13)];
        }
        // Putt may return nothing, for instance in a shoot-out; the turn line doesn't step in
        // then.
        return mine && hole.CanUnder ? Putt(pPlayMode, hole.GetHoleInType()) : Turn(mine, name);
    }

    (GolfHole? Hole, bool Other) Find(int pIndex) => (pGolfHoles.Find(h => h.aGolfer.aIndex == pIndex), pGolfHoles.Exists(h => h.aGolfer.aIndex != pIndex));

    static List<BETextInfo> Start(bool pMine, string pName, E_PLAY_MODE pPlayMode, int pTurnCount, bool pSpecial)
    {
        if (TutorialHooks.IsGame()) return [];
        List<BETextInfo> lines = pPlayMode == E_PLAY_MODE.ESHOOT_OUT ? [Line("BE_ShootOut_Msg1", "tie_breaker", 1), Line("BE_ShootOut_Msg2")] : [];
        // In a shoot-out this line comes third, after the two announcements.
        lines.Add(!pMine ? Named("BE_ShootMsg_OtherFirst", pName) : pSpecial ? Shot(pTurnCount, pName) : Line("BE_ShootMsg_MyFirst", "yougofirst", 49));
        return lines;
    }

    static BETextInfo Shot(int pCount, string pName)
    {
        // Counts 0 and 1 both give "1st" with number 2; count 3 gives i = 2, "3rd_shot" and number
        // 4. From count 10 on the ordinals run out and the normal line is used.
        var i = Math.Max(0, pCount - 1);
        return i < sOrdinals.Length ? Line($"BE_ShootMsg_{sOrdinals[i]} Shot", sOrdinals[i] + "_shot", i + 2) : Named("BE_ShootMsg_Normal", pName);
    }

    /// <summary>
    /// Unlike Start and Putt, this also speaks during the tutorial game.
    /// </summary>
    static List<BETextInfo> Turn(bool pMine, string pName) =>
        [pMine ? Named("BE_ShootMsg_Normal", pName) with { vSoundFile = "yourturn", vSoundID = 58, vRandomMale = 1 } : Line("BE_ShootMsg_Opponent", "opponentsturn", 59)];

    static List<BETextInfo> Putt(E_PLAY_MODE pPlayMode, GolfRule.EHOLEIN_TYPE pType)
    {
        if (TutorialHooks.IsGame() || pPlayMode is not (E_PLAY_MODE.ENORMAL or E_PLAY_MODE.EREMATCH)) return [];
        return pType switch
        {
            GolfRule.EHOLEIN_TYPE.Albatross => [Line("BE_Putt_For_Alba")],
            GolfRule.EHOLEIN_TYPE.Eagle => [Line("BE_Putt_For_Eagle", "for_eagle", 14)],
            GolfRule.EHOLEIN_TYPE.Birdie => [Line("BE_Putt_For_Birdie", "for_birdie", 13)],
            GolfRule.EHOLEIN_TYPE.Par => [Line("BE_Putt_For_Par", "for_par", 12)],
            _ => [],
        };
    }

    /// <summary>
    /// The last argument is 1 only when there is a voice.
    /// </summary>
    static BETextInfo Line(string pKey, string? pVoice = null, int pNumber = 0) => new(LocalizingTable.get.GetLocalizingText(pKey), pVoice, pNumber, pVoice == null ? 0 : 1);
    static BETextInfo Named(string pKey, string pName) => new(string.Format(LocalizingTable.get.GetLocalizingText(pKey), pName));
}
