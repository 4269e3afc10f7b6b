/*
 * Fills a fixed set of slots from a history list, hides those beyond its end, and takes the two
 * division images from the first entry.
 */
namespace TeeSurge;

/// <summary>A player's three latest championships.</summary>
public sealed class TopUserSlotChampsHistory : Component
{
    public ChampsHistoryItem[] vHistoryItems = [];
    public Image vTopDivisionBG = null!, vTopRankLine = null!;
    public SpriteAtlas vAtlas = new("Common");

    public void Init(List<CustomHistoryData>? pHistory)
    {
        // Null leaves slots and images as they were; an empty list hides them.
        if (pHistory == null) return;
        for (var i = 0; i < vHistoryItems.Length; i++)
        {
            vHistoryItems[i].Node.Active = i < pHistory.Count;
            if (i < pHistory.Count) vHistoryItems[i].InitTop(pHistory[i]);
        }
        Show(vTopDivisionBG, pHistory.Count == 0 ? "" : pHistory[0].GetNewDivisionMainLineSpriteName());
        Show(vTopRankLine, pHistory.Count == 0 ? "" : pHistory[0].GetNewRankLineSpriteName());
    }

    void Show(Image pImage, string pSprite)
    {
        // An empty name hides the image and skips the atlas.
        pImage.Node.Active = pSprite != "";
        if (pSprite != "") pImage.Sprite = vAtlas.GetSprite(pSprite);
    }
}
