namespace TeeSurge;

public static partial class CommunityLogic
{
    public enum GolfScore { None, HoleInOne, Albatross, Eagle, Birdie, Par, Bogey, DoubleBogey, TripleBogey }
}
