using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge.Tests;

/// <summary>How the tireless player plays; <c>play.sh</c> explains the variables of the environment that say it.</summary>
sealed record PlayerSettings
{
    /// <summary>For report and pictures.</summary>
    public string Folder { get; init; } = "";
    /// <summary>The server's data, if that isn't his own.</summary>
    public string? Store { get; init; }
    public int Seed { get; init; } = 1;
    /// <summary>Real ones.</summary>
    public double Minutes { get; init; } = 10;
    /// <summary>How many times as fast as real time he plays at most.</summary>
    public double Pace { get; init; } = 20;
    /// <summary>The part of all requests that goes wrong. Connections break and the computer sleeps, too.</summary>
    public double Trouble { get; init; }
    /// <summary>The part of his holes that he plays badly.</summary>
    public double BadLuck { get; init; } = 0.1;
    /// <summary>Controls that he presses often, at once, hardly ever.</summary>
    public Regex? Focus { get; init; }
    public Regex? Must { get; init; }
    public Regex? Avoid { get; init; }

    public static PlayerSettings Read()
    {
        static string? Text(string name) => Environment.GetEnvironmentVariable("PLAYER_" + name) is { Length: > 0 } text ? text : null;
        static double Number(string name, double usual) => Text(name) is { } text ? double.Parse(text, CultureInfo.InvariantCulture) : usual;
        static Regex? Pattern(string name) => Text(name) is { } text ? new(text) : null;
        PlayerSettings usual = new();
        return new()
        {
            Folder = Text("FOLDER") ?? throw new ArgumentException("PLAYER_FOLDER is missing"),
            Store = Text("STORE"),
            Seed = (int)Number("SEED", usual.Seed),
            Minutes = Number("MINUTES", usual.Minutes),
            Pace = Number("PACE", usual.Pace),
            Trouble = Number("TROUBLE", usual.Trouble),
            BadLuck = Number("BAD_LUCK", usual.BadLuck),
            Focus = Pattern("FOCUS"),
            Must = Pattern("MUST"),
            Avoid = Pattern("AVOID"),
        };
    }
}
