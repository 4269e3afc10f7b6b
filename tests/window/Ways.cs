namespace TeeSurge.Tests;

/// <summary>Ways through the game, as lines of a script.</summary>
static class Ways
{
    /// <summary>From the lobby's Play page to an opponent in the first tour.</summary>
    public const string Search = """
        tap Match
        wait Tours
        wait 0.6
        tap Tours
        wait Play
        wait 0.6
        tap Play

        """;
}
