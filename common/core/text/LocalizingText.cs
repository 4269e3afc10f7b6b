/*
 * Keeps the text of one component equal to the words that its key names. Show does the writing, at
 * the start, on a new key, when LocalizingTable reports changed texts and, if a flag asks for it,
 * on enabling.
 */
namespace TeeSurge;

/// <summary>Shows the text of a key, also after the language changed.</summary>
public sealed class LocalizingText : Component
{
    [Optional] public Text? vText;
    public string vLocalizingKey = "";
    public bool vIsUpdateOnEnable, vIsLanguageAlignment;

    public string aKey
    {
        get => vLocalizingKey;
        set
        {
            if (vLocalizingKey == value) return;
            vLocalizingKey = value;
            Show();
        }
    }

    protected override void WhenCreated()
    {
        if (!vText) vText = Node.Get<Text>();
        if (!vText) Logger.LogError("can't find UILabel - " + ObjectUtil.GetObjectPathName(Node));
        else if (vText.Node != Node) Logger.LogError("(vText.gameObject != gameObject) - " + ObjectUtil.GetObjectPathName(Node));
        LocalizingTable.aOnTextsChanged += Show;
    }

    protected override void WhenStarted() => Show();
    /// <summary>
    /// The event is static, so a handler left on it would keep this object alive and still call
    /// Show.
    /// </summary>
    protected override void WhenDestroyed() => LocalizingTable.aOnTextsChanged -= Show;

    protected override void WhenEnabled()
    {
        if (vIsUpdateOnEnable) Show();
    }

    void Show()
    {
        if (vText) vText.Value = Words.Of(vLocalizingKey);
    }
}
