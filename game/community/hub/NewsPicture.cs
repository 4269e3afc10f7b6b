namespace TeeSurge;

/// <summary>A picture of the news: one of the game's own by its name, any other from its address.</summary>
public sealed class NewsPicture : Component
{
    public Image vImage = null!;

    Sprite? mFirst;
    string mName = "";

    protected override void WhenCreated() => mFirst = vImage.Sprite;

    public void Set(string? pName)
    {
        mName = pName ?? "";
        vImage.Sprite = mFirst;
        if (mName == "") return;
        if (!mName.Contains('/') && Assets.Load<Sprite>(mName) is { } own) vImage.Sprite = own;
        else ImageDownloader.instance.GetImage(this, mName, false, true, Take);
    }

    /// <summary>The answer may be for an earlier picture.</summary>
    void Take(object? pCaller, Texture? pTex, Sprite? pSpr, string pUrl, int pParam)
    {
        if (this && pUrl == mName && pSpr != null) vImage.Sprite = pSpr;
    }
}
