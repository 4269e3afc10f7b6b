/*
 * Returns each key unchanged as its text, through one shared instance created on first use.
 */
namespace TeeSurge;

public class LocalizingTable
{
    static LocalizingTable? sInstance;

    public static LocalizingTable get => sInstance ??= new();
    public string GetLocalizingText(string pKey) => pKey;
}
