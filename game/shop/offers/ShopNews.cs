using System.Collections;

namespace TeeSurge;

/// <summary>Asks what the shop has now, once nothing else goes on: bought goods are shown first.</summary>
public static class ShopNews
{
    public static IEnumerator Load()
    {
        yield return null;
        while (BoxRewardDirection.aIsOpen || GameLock.GetInstance().aIsLock) yield return null;
        if (HttpClient.main is { } server) yield return server.RequestShopData();
    }
}
