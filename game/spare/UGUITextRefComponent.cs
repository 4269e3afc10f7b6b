/*
 * Finds its text on creation and chooses the font once, on start, from the table's language; a
 * later change of language isn't followed here.
 */
namespace TeeSurge;

/// <summary>Gives a text the font that its language needs.</summary>
public sealed class UGUITextRefComponent : Component
{
    [Optional] public Text? vText;

    protected override void WhenCreated()
    {
        if (!vText) vText = Node.Get<Text>();
    }

    protected override void WhenStarted()
    {
        var font = LocalizingTable.get.aLanguage switch
        {
            LocalizingLanguage.Turkish or LocalizingLanguage.French or LocalizingLanguage.German or LocalizingLanguage.Italian
                or LocalizingLanguage.Portuguese or LocalizingLanguage.Vietnamese => FontManager.get is { } fonts ? fonts.GetFont("NotoSans-Black") : null,
            LocalizingLanguage.ChineseSimplified or LocalizingLanguage.ChineseTraditional or LocalizingLanguage.Japanese => AssetBundleMgr.get.GetAssetFont(),
            _ => null,
        };
        // The font is null for languages not listed and when there is no FontManager; the text
        // then keeps its own.
        if (vText && font) vText.Font = font;
    }
}
