/*
 * Lays out ball cards in a grid and reuses them. Init clones the template only when the pool runs
 * short, fills the first mShown cards and hides the surplus; RefreshSelect and UpdateBEContentSize
 * rely on that count.
 */
namespace TeeSurge;

/// <summary>Cards of all balls that a golfer holds.</summary>
public partial class GolfBagBallInventory : Component
{
    public GolfBagBallItem vTemplate = null!;
    public Rect vContent = null!;
    public int vColumns = 4;
    public Vector2 vCell = new(230, 270);
    readonly List<GolfBagBallItem> mItems = [];
    int mShown;

    /// <returns>The number of cards.</returns>
    public int Init(Dictionary<int, GolfCustomBall>? pBalls, int pSelectedCode, Action<GolfCustomBall>? pAction)
    {
        mShown = 0;
        if (pBalls == null)
        {
            Logger.LogError("GolfCustomBall Dict is Null!");
            return 0;
        }
        foreach (var ball in GolfInven.Listed(pBalls))
        {
            if (mShown == mItems.Count) mItems.Add(Clone(vTemplate, vContent.Node));
            var item = mItems[mShown];
            item.Node.Active = true;
            // Centres of cells, with rows going down: card 5 of 4 columns stands at (345, -405).
            item.Node.Rect!.Position = new((mShown % vColumns + 0.5f) * vCell.X, -(mShown / vColumns + 0.5f) * vCell.Y);
            item.InitBall(ball, pSelectedCode, pAction);
            mShown++;
        }
        for (var i = mShown; i < mItems.Count; i++) mItems[i].Node.Active = false;
        return mShown;
    }

    public void RefreshSelect(int pSelectedCode)
    {
        for (var i = 0; i < mShown; i++) mItems[i].ShowSelected(pSelectedCode);
    }

    public void ChangeScale(float pScale)
    {
        // Hidden cards are scaled too, so they fit when Init shows them again.
        foreach (var item in mItems) item.Node.LocalScale = new(pScale, pScale, 1);
    }

    /// <summary>
    /// Width for all shown cards side by side; the height stays.
    /// </summary>
    public void UpdateBEContentSize(float pWidth) => vContent.Size = vContent.Size with { X = mShown * pWidth };
}
