/*
 * Converts lists of tours, rewards and servers to dictionaries and back, and keeps a player's
 * public profile up to date. The three dictionary classes follow one pattern: an internal property
 * gives and takes a list of small wire objects, and its setter builds new dictionaries instead of
 * adding to the old ones. UserProfile sorts its championships after reading, and newer parts come
 * in through UpdateUserInfo and UpdateAccumRecord. UpdateUserInfo relies on the order in Stock, so
 * that a late, older answer doesn't bring back an old purse.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>Trophies and games by tour.</summary>
    public class UserTourDic
    {
        internal class Tour
        {
            [Key("channel")] public int Channel { get; set; }
            [Key("trophies")] public int Trophies { get; set; }
            [Key("total_games")] public int TotalGames { get; set; }
        }

        public Dictionary<int, int> aUserTourDic { get; private set; } = [];
        public Dictionary<int, int> aUserTourTotalGameDic { get; private set; } = [];

        [Key("")] internal List<Tour> WireTours
        {
            // Goes by the trophies: a tour that is only in the game counts is left out, and one
            // without a count gets 0.
            get => [.. aUserTourDic.Select(tour => new Tour { Channel = tour.Key, Trophies = tour.Value, TotalGames = aUserTourTotalGameDic.GetValueOrDefault(tour.Key) })];
            set
            {
                (aUserTourDic, aUserTourTotalGameDic) = ([], []);
                // Fills both dictionaries under the same key. The indexer overwrites, so a channel
                // that comes twice keeps its last entry, where Add would throw.
                foreach (var tour in value) (aUserTourDic[tour.Channel], aUserTourTotalGameDic[tour.Channel]) = (tour.Trophies, tour.TotalGames);
            }
        }
    }

    /// <summary>By tour, whether its trophy reward can be taken (1) or was taken (2).</summary>
    public class UserTourTrophyDic
    {
        internal class Reward
        {
            [Key("channel")] public int Channel { get; set; }
            [Key("rewardstatus")] public int Status { get; set; }
        }

        public Dictionary<int, int> aUserTourTrophyDic { get; private set; } = [];

        [Key("")] internal List<Reward> WireRewards
        {
            get => [.. aUserTourTrophyDic.Select(tour => new Reward { Channel = tour.Key, Status = tour.Value })];
            set
            {
                // A fresh dictionary, so that tours missing from the new list don't keep their old
                // status.
                aUserTourTrophyDic = [];
                foreach (var reward in value) aUserTourTrophyDic[reward.Channel] = reward.Status;
            }
        }
    }

    /// <summary>One championship that a player took part in.</summary>
    public class ChampsHistory
    {
        [Key("event_uid")] public int aEventUid { get; set; }
        [Key("id")] public int aId { get; set; }
        [Key("division")] public int aDivision { get; set; }
        [Key("rank")] public int aRank { get; set; }
        [Key("round")] public int aRound { get; set; }

        public ChampsHistory() { }
        public ChampsHistory(int pEventUid, int pId, int pDivision, int pRank, int pRound) =>
            (aEventUid, aId, aDivision, aRank, aRound) = (pEventUid, pId, pDivision, pRank, pRound);
    }

    /// <summary>One player's public profile.</summary>
    public partial class UserProfile : IWireHook
    {
        [Key("userinfo", Need.Must)] public UserInfo? aUserInfo { get; set; }
        [Key("accumrecord", Need.Must)] public AccumulatedRecord? aAccumRecord { get; set; }
        [Key("claninfo", Need.Must)] public ClanInfo? aClanInfo { get; set; }
        [Key("champshistory", Need.Quiet)] public List<ChampsHistory> aChampsHistory { get; set; } = [];

        public UserProfile() { }
        public UserProfile(UserInfo? pUserInfo, AccumulatedRecord? pAccumRecord, ClanInfo? pClanInfo, List<ChampsHistory> pChampsHistory) =>
            (aUserInfo, aAccumRecord, aClanInfo, aChampsHistory) = (pUserInfo, pAccumRecord, pClanInfo, pChampsHistory);

        /// <summary>
        /// Sorts in place, lowest aId first. List.Sort isn't stable, so entries with equal ids may
        /// change places.
        /// </summary>
        void IWireHook.AfterRead(bool pHadObject) => aChampsHistory.Sort((a, b) => a.aId.CompareTo(b.aId));

        public void UpdateUserInfo(UserInfo pUserInfo)
        {
            // Purses are compared only for the same player. For another one, or the first, the new
            // record is taken as it is.
            if (aUserInfo is { } known && known.aGSN == pUserInfo.aGSN)
            {
                // True when the new record has no coins (null != false) or older ones. Known order
                // 7 against new 5 keeps the known coins; 7 against 7, or no known coins, takes the
                // new. This changes pUserInfo itself.
                if (pUserInfo.aCoins?.IsOlderThan(known.aCoins) != false) pUserInfo.aCoins = known.aCoins;
                if (pUserInfo.aGems?.IsOlderThan(known.aGems) != false) pUserInfo.aGems = known.aGems;
            }
            aUserInfo = pUserInfo;
        }

        /// <summary>
        /// No order is compared here, as AccumulatedRecord isn't a Stock: the last call wins.
        /// </summary>
        public void UpdateAccumRecord(AccumulatedRecord pAccumRecord) => aAccumRecord = pAccumRecord;
    }

    /// <summary>Addresses of game servers with the response time that is assumed before it was measured.</summary>
    public class GameServerInfo
    {
        internal class Server { [Key("url", Need.Must)] public string? Url { get; set; } }

        const int cUnknown = 50000;
        public Dictionary<string, int> aGameServerInfo { get; private set; } = [];

        [Key("")] internal List<Server> WireServers
        {
            // Only the addresses go out. Response times aren't part of the list, and reading it
            // back sets them to cUnknown again.
            get => [.. aGameServerInfo.Keys.Select(url => new Server { Url = url })];
            set
            {
                aGameServerInfo = [];
                // A null address can't be a key, hence the substitute, and repeated addresses
                // become one entry.
                foreach (var server in value) aGameServerInfo[server.Url ?? ""] = cUnknown;
            }
        }
    }
}
