/*
 * Gathers what the lists and the replay need to know of one golfer's play on one hole. The two Of
 * methods build it from a recommendation or a championship best, and both let Take copy what comes
 * from the match record before the title is set. CheckValidity tells whether the data fit
 * together, logging the first fault that GetFault finds. The steps in vReplayList stay empty until
 * CommunityPlayMgr has fetched them.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public static partial class CommunityLogic
{
    /// <summary>What another golfer did on one hole.</summary>
    public sealed class CommunityPlay
    {
        public sealed record ClubInfo(int vCode, int vLevel);

        /// <summary>For a result that names no number of strokes.</summary>
        const int cAnyStrokes = 100;

        /// <summary>
        /// Shared with clones, and read again for the stroke count, the shoot-out clubs and the
        /// validity check, so a change to it shows in all of them.
        /// </summary>
        public MatchRecord? vMatchRecord;
        public long vMatchIdx, vGSN;
        public int vRecommendReason, vBaseBot, vPlayerIdx, vCourse, vHole, vTour, vScore;
        /// <summary>Thousandths, the direction of a degree.</summary>
        public int vWindForce, vWindDirection;
        public int vChampsId, vChampsRound, vChampsSession, vBallId, vShootout;
        public string vNick = "", vProfileImageUrl = "", vTitle = "";
        public List<ClubInfo> vClubIdList = [];
        /// <summary>It came with a hint, before its page.</summary>
        public bool vIsChamps, vIsClanBattle, vIsHinted;
        public List<GameUserData.ReplayInfo> vReplayList = [];
        public UserInfo vUserInfo = new();

        public static CommunityPlay Of(CommunityRecommend pRecommend, MatchRecord pRecord, bool pIsSearch)
        {
            var match = pRecord.aMatchInfo;
            CommunityPlay play = new()
            {
                vIsChamps = match.aChannel >= GolfTourSpecTable.cChampionShipChannelStart || pRecord.aChampsID > 0, vRecommendReason = pRecommend.aRecommendReason, vBaseBot = pRecommend.aBaseBot,
                vPlayerIdx = pRecommend.aPlayerIndex, vShootout = pRecommend.aShootout, vGSN = pRecommend.aPlayerGSN, vTour = pRecommend.aChannel,
                vCourse = pRecommend.aCourse, vHole = pRecommend.aHole, vIsClanBattle = match.aMatchClanBattle is { aSeason: not 0 },
            };
            // Must follow the initializer, because Take looks the golfer up by vPlayerIdx. It must
            // also precede the shoot-out branch, which replaces the wind that Take read from the
            // first shot.
            play.Take(pRecord);
            if (play.vShootout == 1)
            {
                (play.vCourse, play.vHole) = (pRecord.aWinningShotCourse, pRecord.aWinningShotHole);
                // aShootoutShotIdx counts from 1, so 1 means the first replay. An index outside
                // the list gives null, and the wind becomes 0.
                var shot = pRecord.aMatchReplays.ElementAtOrDefault(pRecord.aShootoutShotIdx - 1);
                (play.vWindForce, play.vWindDirection) = shot != null ? (shot.aWindForce, pRecord.aShootoutWindAngleMilli) : (0, 0);
            }
            play.SetTitle(pIsSearch, null);
            return play;
        }

        public static CommunityPlay Of(CommunityChampionshipBest pBest, MatchRecord pRecord)
        {
            CommunityPlay play = new()
            {
                vIsChamps = true, vRecommendReason = pBest.aReason, vPlayerIdx = pBest.aPlayerIndex, vGSN = pBest.aPlayerGSN, vTour = pBest.aChannel, vCourse = pBest.aCourse, vHole = pBest.aHole,
            };
            play.Take(pRecord);
            play.SetTitle(false, null);
            return play;
        }

        /// <summary>
        /// Sets vMatchRecord before anything else, since GetWinningShotIndex below returns
        /// cAnyStrokes without it. If vPlayerIdx fits no user, the name, picture and user info keep
        /// their empty defaults.
        /// </summary>
        void Take(MatchRecord pRecord)
        {
            (vMatchRecord, vMatchIdx, vScore, vBallId) = (pRecord, pRecord.aIdx, pRecord.aWinnerScore, pRecord.aBallCode);
            if (pRecord.aMatchInfo.aMatchUsers.ElementAtOrDefault(vPlayerIdx)?.aProfile?.aUserInfo is { } user)
                (vUserInfo, vNick, vProfileImageUrl) = (user, user.aNickname ?? "", user.aProfileImageUrl ?? "");
            (vWindForce, vWindDirection) = (pRecord.aShotLogs?.FirstOrDefault()?.aWindForce ?? 0, pRecord.aShot1WindAngle);
            (vChampsId, vChampsRound, vChampsSession) = (pRecord.aChampsID, pRecord.aChampsRound, pRecord.aChampsSession);
            // Keeps the clubs up to the winning stroke. With 5 shots counted and a birdie on a par
            // 4, the limit is min(5, 3) = 3 clubs. When the strokes can't be told, the limit of
            // 100 leaves aShotCount to decide.
            vClubIdList = [.. (pRecord.aShotLogs ?? []).Take(Math.Min(pRecord.aShotCount, GetWinningShotIndex())).Select(shot => new ClubInfo(shot.aClubCode, shot.aClubLevel))];
            Logger.Log($"new CommunityPlay vMatchIdx = {vMatchIdx}");
        }

        public bool aIsShootOut => vShootout == 1;

        /// <summary>Those whose strokes are shown; of a shoot-out that is one.</summary>
        public List<ClubInfo> GetShownClubs() => !aIsShootOut ? vClubIdList
            : vMatchRecord is { aShotLogs: { } shots } record && shots.ElementAtOrDefault(record.aShootoutShotIdx - 1) is { } shot ? [new(shot.aClubCode, shot.aClubLevel)] : [];

        /// <summary>Its steps aren't copied.</summary>
        public CommunityPlay Clone()
        {
            // A shallow copy: the match record and user info remain the same objects, while the
            // two lists are replaced so that changing them in one play leaves the other alone.
            var copy = (CommunityPlay)MemberwiseClone();
            (copy.vClubIdList, copy.vReplayList) = ([.. vClubIdList], []);
            return copy;
        }

        /// <summary>One match may stand in a list for several reasons.</summary>
        public string GetKey() => $"{vMatchIdx}_{vRecommendReason}_{vBaseBot}";

        public void SetTitle(bool pIsSearch, RecommendTitle? pTitles) => vTitle = GetTitle(this, pIsSearch, pTitles);

        /// <summary>The number of strokes that the play took.</summary>
        public int GetWinningShotIndex() =>
            vMatchRecord is { } record && GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(record.aMatchInfo.aCourse, record.aMatchInfo.aHole)) is { } map
                ? record.aWinnerScore switch { 1 => 1, >= 2 and <= 6 and var score => map.aPar + score - (int)GolfScore.Par, _ => cAnyStrokes } : cAnyStrokes;

        /// <summary>
        /// A play that fails is only logged with its key and reported as false; leaving it out is
        /// up to the caller.
        /// </summary>
        public bool CheckValidity()
        {
            if (GetFault() is not { } fault) return true;
            Logger.LogWarning($"CheckValidity skipped: {fault}, key = {GetKey()}");
            return false;
        }

        /// <summary>
        /// Returns the first fault, or null for a sound play. The order matters: the record and its
        /// shots are known to exist before later tests read them.
        /// </summary>
        string? GetFault()
        {
            if (vMatchRecord is not { } record) return "vMatchRecord == null";
            // The channel and the championship number must agree here, whereas Of takes either one
            // as the sign of a championship.
            var isChannelOfChamps = record.aMatchInfo.aChannel >= GolfTourSpecTable.cChampionShipChannelStart;
            if (record.aShotLogs is not { Count: > 0 } shots) return "vMatchRecord.aShotLogs.Count <= 0";
            if (isChannelOfChamps && record.aChampsID <= 0) return "aChannel >= 1000 but aChampsID <= 0";
            if (!isChannelOfChamps && record.aChampsID > 0) return "aChannel < 1000 but aChampsID > 0";
            if (vClubIdList.Count <= 0) return "vClubIdList.Count <= 0";
            if (vBallId == 0) return "vBallId == 0";
            if (vScore <= 0) return "vScore <= 0";
            // Of can build shoot-out plays, but they don't pass this check.
            if (vShootout == 1) return "vShootout == 1";
            if (vPlayerIdx < 0 || vPlayerIdx >= record.aMatchInfo.aMatchUsers.Count) return "vPlayerIdx is nobody's";
            if (record.aShotCount > shots.Count) return "vMatchRecord.aShotLogs.Count < aShotCount";
            // Without a map the par is unknown, so the shot count can't be tested and the play
            // passes.
            if (GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(vCourse, vHole)) is not { } map) return null;
            // Scores run from 1 for a hole-in-one to 5 for par, so the distance from 5 is added to
            // the hole's par: a birdie (4) on a par 4 needs 4 + 4 - 5 = 3 logged shots.
            var needed = (GolfScore)vScore is GolfScore.Albatross or GolfScore.Eagle or GolfScore.Birdie ? map.aPar + vScore - (int)GolfScore.Par : map.aPar;
            return shots.Count < needed ? "vMatchRecord.aShotLogs.Count < neededShotCount" : null;
        }
    }
}
