/*
 * Holds compile-time strings, which the compiler copies into the code using them.
 */
namespace TeeSurge;

public static class QJVersion
{
    public const string VERSION = "1.8", RELEASE_DATE = "161220";
}
