/*
 * Asks for a hole's picture and keeps the image hidden until the callback brings a sprite for the
 * hole still wanted.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A hole seen from above. Its picture comes from the content server and fades in.</summary>
public sealed class HoleMap : Component
{
    const float cFade = 0.3f;

    public Image vMapImg = null!;
    GolfMapSpec? mMap;

    public void Init(GolfMapSpec pMap)
    {
        // The same map again neither hides the picture nor asks for it anew.
        if (mMap == pMap) return;
        mMap = pMap;
        vMapImg.Node.Active = false;
        ImageDownloader.instance.GetMiniMapImg(this, ImageDownloader.GetFullPath($"TourMapImg/{pMap.aMapImageName}.png"), pMap.aMapVersion, GetImageCallback, GolfMapSpec.GetKey(pMap.aCourse, pMap.aHole));
    }

    static void GetImageCallback(object? pCaller, Texture? pTex, Sprite? pSpr, string pUrl, int pParam)
    {
        // Replies may come after another Init: the key sent with the request must match the
        // present hole, or the sprite is dropped.
        if (!pSpr || pCaller is not HoleMap map || !map || map.mMap is not { } shown || GolfMapSpec.GetKey(shown.aCourse, shown.aHole) != pParam) return;
        map.vMapImg.Sprite = pSpr;
        map.vMapImg.Node.Active = true;
        map.vMapImg.Color = Color.White;
        // Without the fade the image stays at the full white set above.
        if (map.Node.ActiveInTree) map.Run(map.FadeIn());
    }

    IEnumerator FadeIn()
    {
        for (var passed = 0f; passed < cFade; passed += Clock.Delta)
        {
            vMapImg.Color = Color.White.WithAlpha(passed / cFade);
            yield return null;
        }
        vMapImg.Color = Color.White;
    }
}
