/*
 * Draws the free bag as ready or waiting, from the count and the remaining time in GameUserData.
 * Each frame runs UpdateTime, which touches the nodes only when the count or the shown second has
 * changed; a click just runs the action given to Init.
 */
namespace TeeSurge;

/// <summary>The bag that comes by itself every few hours. Two can wait.</summary>
public sealed class NewFreeChestSlotItem : Component
{
    public Image vFrame = null!;
    public Sprite vWaits = null!, vReady = null!;
    public Node vGlow = null!, vOpen = null!, vLine = null!, vNext = null!, vCount = null!;
    public Text vText = null!, vCountText = null!;
    public ClipPlayer vMotion = null!;
    public BaseButton vButton = null!;

    Action? mAction;
    (int Count, int Seconds) mShown = (-1, 0);

    public void Init(Action pAction)
    {
        mAction = pAction;
        UpdateTime();
    }

    public void OnClickOpen() => mAction?.Invoke();

    /// <summary>How many can be opened.</summary>
    public int CheckTime() => GameUserData.main.GetFreeBoxCount();

    protected override void EachFrame() => UpdateTime();

    public int UpdateTime()
    {
        var count = CheckTime();
        // Seconds count only while no bag is ready, so a ready one is not redrawn at every tick.
        // They are rounded up: 59.2 left shows as 60, and 0 comes only when the time is over.
        var now = (count, count == 0 ? (int)Math.Ceiling(GameUserData.main.GetFreeBoxRemainTime().TotalSeconds) : 0);
        // mShown starts with a count of -1, which no real count equals, so the first call draws.
        if (now == mShown) return count;
        mShown = now;
        var isReady = count > 0;
        vFrame.Sprite = isReady ? vReady : vWaits;
        vGlow.Active = vOpen.Active = vMotion.Enabled = vButton.vIsEnable = isReady;
        vLine.Active = vNext.Active = !isReady;
        // The number appears from two bags on; for one, the open sign is enough.
        vCount.Active = count > 1;
        vCountText.Value = Words.Of(count);
        if (!isReady) vText.Value = BoxTimes.Of(now.Item2);
        return count;
    }
}
