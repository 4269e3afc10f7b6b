namespace TeeSurge;

/// <summary>The free bag and the one for pins: tiles and reminders count as the server does.</summary>
public static class BagRules
{
    public const int FreeGrade = 1, PinGrade = 3;
    /// <summary>So many free ones pile up; what is missed beyond that is lost.</summary>
    public const int MostFree = 2;
    /// <summary>Each match brings one pin, so many fill the bag.</summary>
    public const int Pins = 8;
}
