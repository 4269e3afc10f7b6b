/*
 * Gives the current UTC time straight from the system clock.
 */
namespace TeeSurge;

public static class TimeUtil
{
    public static DateTime UtcNow => DateTime.UtcNow;
}
