/*
 * Holds the player's equipment as it travels under the keys of the Key attributes: balls, clubs,
 * rentals, bags, shot guides and training slots. GolfBall, GolfClub and GolfShotGuide derive from
 * Stock, so an instance takes its order when it is constructed, and one made inside Stock.Read
 * counts as part of that answer. The rental and training classes have no such order. The types are
 * plain data except TrainingClubs, which turns a flat list into an array by slot and back.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// Make a new ball for new numbers instead of changing aCount on a known one: the order from
    /// Stock is fixed at construction, so an edited object would still count as old.
    /// </summary>
    public class GolfBall : Stock
    {
        [Key("code")] public int aCode { get; set; }
        [Key("count")] public int aCount { get; set; }

        public GolfBall() { }
        public GolfBall(int pCode) => aCode = pCode;
    }

    public class GolfBallDic { [Key("")] public Dictionary<int, GolfBall> aBallDic { get; set; } = []; }

    public class GolfClub : Stock
    {
        [Key("code")] public int aCode { get; set; }
        [Key("level")] public int aLevel { get; set; }
        [Key("cards")] public int aCards { get; set; }
        [Key("impact_level")] public int aImpactLevel { get; set; }

        public GolfClub() { }
        public GolfClub(int pCode, int pLevel, int pImpactLevel) => (aCode, aLevel, aImpactLevel) = (pCode, pLevel, pImpactLevel);

        public override string ToString() => $"Code:{aCode},Level:{aLevel},Cards:{aCards},ImpactLevel:{aImpactLevel}";
    }

    public class GolfClubDic { [Key("")] public Dictionary<int, GolfClub> aClubDic { get; set; } = []; }

    /// <summary>State 2 is a rental that is over.</summary>
    public class RentGolfClub
    {
        [Key("code")] public int aCode { get; set; }
        [Key("level")] public int aLevel { get; set; }
        [Key("cards")] public int aCards { get; set; }
        [Key("impact_level")] public int aImpactLevel { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("end_date")] public DateTime aEndDateTime { get; set; }

        public RentGolfClub() { }
        /// <summary>
        /// aState and aCards stay 0, so a rental made here isn't over by its state, whatever
        /// pEndDateTime says.
        /// </summary>
        public RentGolfClub(int pCode, int pLevel, int pImpactLevel, DateTime pEndDateTime) =>
            (aCode, aLevel, aImpactLevel, aEndDateTime) = (pCode, pLevel, pImpactLevel, pEndDateTime);

        public override string ToString() => $"Code:{aCode},Level:{aLevel},Cards:{aCards},ImpactLevel:{aImpactLevel},EndDateTime:{aEndDateTime}";
    }

    public class GolfClubRentDic { [Key("")] public Dictionary<int, RentGolfClub> aClubDic { get; set; } = []; }

    /// <summary>The clubs that can be rented now.</summary>
    public class ClubRentInfo
    {
        [Key("close_club_code")] public int aCloseClubCode { get; set; }
        [Key("can_week_rent")] public bool aCanWeekRent { get; set; }
        [Key("can_tour_rent")] public bool aCanTourRent { get; set; }
        [Key("rent_tour")] public int aRrentTour { get; set; }
        [Key("rent_time")] public int aRentTime { get; set; }
        [Key("rent_level")] public int aRentLevel { get; set; }
        [Key("rentclubs", Need.Must)] public List<RentClub> aRentClubs { get; set; } = [];
    }

    public class RentClub
    {
        [Key("club")] public int aRentClubCode { get; set; }
        [Key("impact_level")] public int aRentImpactLevel { get; set; }
    }

    /// <summary>Codes by club type, 0 for none.</summary>
    public class GolfBag
    {
        [Key("bag_id")] public short aBagId { get; set; }
        /// <summary>
        /// The pattern with 1 to 8 stands for eight keys, club_1 to club_8, and the number is the
        /// club type.
        /// </summary>
        [Key("club_{0}", first: 1, last: 8)] public Dictionary<int, int> aClubs { get; set; } = [];
        [Key("rent_club_{0}", first: 1, last: 8)] public Dictionary<int, int> aRentalClubs { get; set; } = [];
        [Key("ball")] public int aBall { get; set; }

        /// <summary>
        /// Bag 3 with the clubs 101 and 205 gives "BagId:3,101|205|". Rentals and the ball are left
        /// out.
        /// </summary>
        public override string ToString() => $"BagId:{aBagId},{string.Concat(aClubs.Values.Select(code => code + "|"))}";
    }

    public class GolfBagDic { [Key("")] public Dictionary<int, GolfBag> aBagDic { get; set; } = []; }

    public class GolfShotGuide : Stock
    {
        [Key("count")] public int aCount { get; set; }
        [Key("pay_count")] public int aPayCount { get; set; }

        public GolfShotGuide() { }
        public GolfShotGuide(int pCount, int pPayCount) => (aCount, aPayCount) = (pCount, pPayCount);

        public int aTotalCount => aCount + aPayCount;
    }

    /// <summary>One club in a training slot.</summary>
    public class TrainingClub
    {
        [Key("code")] public int aCode { get; set; }
        [Key("slot")] public int aSlot { get; set; }
        [Key("start_date")] public DateTime aStartDate { get; set; }
        [Key("end_date")] public DateTime aEndDate { get; set; }
        [Key("end_level")] public int aEndLevel { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("decrease_time_min")] public int aDecreaseTimeMin { get; set; }
        [Key("pass_buff")] public bool pass_buff { get; set; }
    }

    /// <summary>The clubs in training by slot.</summary>
    public class TrainingClubs
    {
        /// <summary>
        /// The index is the slot and null is a free slot. The length 3 goes with the range check in
        /// Fill, so change both together.
        /// </summary>
        public TrainingClub?[] aTrainingClubs { get; private set; } = new TrainingClub?[3];
        /// <summary>
        /// OfType skips the nulls, so clubs in slots 0 and 2 come out as a list of two. The list is
        /// a copy: adding to it fills no slot.
        /// </summary>
        [Key("")] internal List<TrainingClub> WireClubs { get => [.. aTrainingClubs.OfType<TrainingClub>()]; set => Fill(value); }

        public void Clear() => aTrainingClubs = new TrainingClub?[3];

        void Fill(List<TrainingClub> pClubs)
        {
            Clear();
            foreach (var club in pClubs)
            {
                // Slot 3 or -1 ends the reading with an exception. By then the old clubs are gone
                // and those before this one are in place.
                if (club.aSlot is < 0 or > 2) throw new FormatException($"There is no training slot {club.aSlot}");
                // The club's own aSlot decides, not its place in the list, and of two clubs with
                // one slot the later stays.
                aTrainingClubs[club.aSlot] = club;
            }
        }
    }
}
