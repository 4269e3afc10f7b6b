/*
 * Numbers the named scores from 1, leaving zero, the default, for None.
 */
namespace TeeSurge;

public enum GolfScore { None, HoleInOne, Albatross, Eagle, Birdie, Par, Bogey, DoubleBogey, TripleBogey }
