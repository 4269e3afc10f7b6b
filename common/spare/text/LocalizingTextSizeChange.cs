namespace TeeSurge;

/// <summary>A font size for each language; 0 keeps the authored one.</summary>
public sealed class LocalizingTextSizeChange : Component
{
    [Optional] public Text? vText;
    public int[] vTargetSize = new int[16];

    protected override void WhenCreated()
    {
        if (!vText) vText = Node.Get<Text>();
        if (!vText) Logger.LogError("LocalizingTextSizeChange vText is Null ");
    }

    protected override void WhenStarted()
    {
        var language = (int)LocalizingTable.get.aLanguage;
        if (language >= vTargetSize.Length)
        {
            Logger.LogError("LocalizingTextSizeChange idx over");
            return;
        }
        if (vText && vTargetSize[language] != 0) vText.Size = vText.BestFitMax = vTargetSize[language];
    }

    /// <summary>For whoever writes a layout: begins with the label's own size for all languages.</summary>
    public void OnSetDefaultFontSize()
    {
        if (vText && vText.Size == vText.BestFitMax) Array.Fill(vTargetSize, vText.Size);
    }
}
