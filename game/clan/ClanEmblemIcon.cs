namespace TeeSurge;

/// <summary>A clan's emblem: an icon over a ground. Both have a body that takes a colour and a drawing over it that never does.</summary>
public partial class ClanEmblemIcon : Component
{
    const int cPieces = 4;

    public EmblemColorScriptableObj vEmblemData = null!;
    public Image vIcon = null!, vIconFix = null!, vBG = null!, vBGFix = null!;
    public int vTestEmblem0 = 1, vTestEmblem1 = 1, vTestEmblem2 = 1, vTestEmblem3 = 1;

    /// <param name="pArrEmblem">Shape and colour of the icon, shape and colour of the ground; each counts from 1.</param>
    public void Init(int[]? pArrEmblem)
    {
        if (pArrEmblem is not { Length: cPieces }) Logger.LogError("pArrEmblem is null!");
        else Init(pArrEmblem[0], pArrEmblem[1], pArrEmblem[2], pArrEmblem[3]);
    }

    public void Init(int pIcon, int pIconColor, int pBG, int pBGColor)
    {
        Draw(vIcon, vEmblemData.GetEmblemIconSprite(pIcon));
        Draw(vIconFix, vEmblemData.GetEmblemIconFixSprite(pIcon));
        vIcon.Color = vEmblemData.GetEmblemIconColor(pIconColor);
        Draw(vBG, vEmblemData.GetEmblemBGSprite(pBG));
        Draw(vBGFix, vEmblemData.GetEmblemBGFixSprite(pBG));
        vBG.Color = vEmblemData.GetEmblemBGColor(pBGColor);
    }

    public void TestEmblemInit() => Init(vTestEmblem0, vTestEmblem1, vTestEmblem2, vTestEmblem3);

    /// <summary>An image without a sprite would be a white square.</summary>
    internal static void Draw(Image pImage, Sprite? pSprite) => (pImage.Sprite, pImage.Enabled) = (pSprite, pSprite != null);
}
