/*
 * Builds the lines of text and voice that open a turn; an empty list means nothing is said.
 * GetText looks up the golfer's hole by index, then chooses by play mode, turn count and ground
 * between an opening, a plain turn line and a putt line. Weather and chip-in lines are asked for
 * separately. The list of holes is the caller's own and is searched anew at each call.
 */
namespace TeeSurge;

/// <summary>Chooses what the golfer is told before a turn.</summary>
public sealed class ViewIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec)
{
    const int cGreen = (int)GolfGroundSpec.EGROUND_TYPE.Green;
    static readonly string[] sOrdinals = ["1st", "2nd", "3rd", "4th", "5th", "6th", "7th", "8th", "9th"];

    public GolfMapSpec? aGolfMapSpec => pGolfMapSpec;

    /// <summary>Only the first golfer's first turn begins with the weather.</summary>
    public List<BETextInfo> GetWeatherText(int pCurrentIndex, PlayMode pMode, int pWeather)
    {
        var (hole, other) = Find(pCurrentIndex);
        // The && binds before the ||, so the last test holds back golfers past index 0 only when
        // others play too; a lone golfer hears the weather whatever the index.
        if (hole == null || pMode.aComparesRest || hole.aTurnCount > 1 || other && hole.aGolfer.aIndex > 0) return [];
        return pWeather switch { 1 => [Line("Caddie_msg_02", "notice", 18)], 2 => [Line("Caddie_msg_03", "notice", 19)], _ => [] };
    }

    public List<BETextInfo> GetText(int pCurrentIndex, PlayMode pMode, GolfGroundSpec? pGround)
    {
        var (hole, other) = Find(pCurrentIndex);
        if (hole == null) return [];
        if (pMode.aIsAttempt) return pMode.GetOpening();
        var mine = hole.aControlType == Golfer.ECONTROL_TYPE.CONTROL;
        var name = hole.aGolfer.aUserStatus.vName;
        var counts = pMode.aCountsStrokes;
        // On a first turn, a later golfer among several gets just the turn line, without the
        // mode's opening.
        if (hole.aTurnCount < 2) return other && hole.aGolfer.aIndex > 0 ? Turn(mine, name) : Start(mine, name, pMode, hole.aTurnCount);
        // An unknown ground is null, which differs from cGreen, so it is treated as off the green.
        if (pGround?.aGroundType != cGreen) return counts ? Start(mine, name, pMode, hole.aTurnCount) : Turn(mine, name);
        if (counts)
        {
            // Where strokes count, a putt is named for 2 under (eagle) or 1 under (birdie); other
            // values fall back to the line with the shot's number.
            if (hole.GetUnderPar is not (1 or 2)) return Start(mine, name, pMode, hole.aTurnCount);
            return [hole.GetUnderPar == 2 ? Line("BE_Putt_For_Eagle", "for_eagle", 14) : Line("BE_Putt_For_Birdie", "for_birdie", 13)];
        }
        // Putt gives an empty list for results worse than par, so the golfer may hear nothing
        // here.
        return mine && hole.CanUnder && !pMode.aComparesRest ? Putt(hole.GetHoleInType()) : Turn(mine, name);
    }

    (GolfHole? Hole, bool Other) Find(int pIndex) => (pGolfHoles.Find(h => h.aGolfer.aIndex == pIndex), pGolfHoles.Exists(h => h.aGolfer.aIndex != pIndex));

    static List<BETextInfo> Start(bool pMine, string pName, PlayMode pMode, int pTurnCount)
    {
        var lines = pMode.GetOpening();
        // Added to the very list GetOpening returned, so that list must be free to change.
        lines.Add(!pMine ? Named("BE_ShootMsg_OtherFirst", pName) : pMode.aCountsStrokes ? Shot(pTurnCount, pName) : Line("BE_ShootMsg_MyFirst", "yougofirst", 49));
        return lines;
    }

    static BETextInfo Shot(int pCount, string pName)
    {
        // Counts 0 and 1 both give "1st" with voice number 2. Count 9 gives "9th" with number 10,
        // and count 10 runs off the table and gets the line with the golfer's name.
        var i = Math.Max(0, pCount - 1);
        return i < sOrdinals.Length ? Line($"BE_ShootMsg_{sOrdinals[i]} Shot", sOrdinals[i] + "_shot", i + 2) : Named("BE_ShootMsg_Normal", pName);
    }

    static List<BETextInfo> Turn(bool pMine, string pName) =>
        [pMine ? Named("BE_ShootMsg_Normal", pName) with { vSoundFile = "yourturn", vSoundID = 58, vRandomMale = 1 } : Line("BE_ShootMsg_Opponent", "opponentsturn", 59)];

    static List<BETextInfo> Putt(GolfRule.EHOLEIN_TYPE pType) =>
        pType switch
        {
            GolfRule.EHOLEIN_TYPE.Albatross => [Line("BE_Putt_For_Alba")],
            GolfRule.EHOLEIN_TYPE.Eagle => [Line("BE_Putt_For_Eagle", "for_eagle", 14)],
            GolfRule.EHOLEIN_TYPE.Birdie => [Line("BE_Putt_For_Birdie", "for_birdie", 13)],
            GolfRule.EHOLEIN_TYPE.Par => [Line("BE_Putt_For_Par", "for_par", 12)],
            _ => [],
        };

    /// <summary>A shot from beside the green that would decide the match.</summary>
    public List<BETextInfo> GetChipinText(bool pIsDraw, string pNickname, PlayMode pMode, bool pIsMyTurn)
    {
        if (pMode.aTeaches || pMode.aIsAttempt || pMode.aComparesRest) return [];
        var (key, voice, number) = pIsDraw ? ("BE_ShootMsg_ChipinDraw", "chipintodraw", 53) : ("BE_ShootMsg_ChipinWin", "chipintowin", 52);
        // The voice goes with the golfer's own turn; otherwise the text stands alone.
        return [pIsMyTurn ? Line(key, voice, number) : Line(key)];
    }

    /// <summary>
    /// The last argument is 1 with a voice and 0 without.
    /// </summary>
    public static BETextInfo Line(string pKey, string? pVoice = null, int pNumber = 0) => new(Words.Of(pKey), pVoice, pNumber, pVoice == null ? 0 : 1);
    static BETextInfo Named(string pKey, string pName) => new(Words.Of(pKey, pName));
}
