/*
 * Sets the chosen language, reloads the texts in it and then saves the preferences.
 */
namespace TeeSurge;

/// <summary>One row for each language.</summary>
public sealed class LanguagePanel : Component
{
    public void Choose(LocalizingLanguage pLanguage)
    {
        LocalizingTable.get.SetLanguage(pLanguage);
        LocalizingTable.get.Reload();
        Preferences.Save();
    }
}
