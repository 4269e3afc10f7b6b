namespace TeeSurge;

public enum EMainMenu { EPlay, EShop, ESocialHub, EGolfBags, EClan }

/// <summary>The lobby screen.</summary>
public partial class GolfFront : Component
{
    public static GolfFront? sMain;
    public EMainMenu mNowMenu;
    [Optional] public FETopInfo? vTopInfo;
    [Optional] public Node? vFakeBallTargetObj;
    static GolfFront() => Loop.Resetting += () => sMain = null;

    protected override void WhenCreated() => sMain = this;

    protected override void WhenStarted()
    {
        if (SoundManager.main is not { } sound) return;
        sound.LoadFEBgm();
        sound.PlayFEBgm(true);
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }
}
