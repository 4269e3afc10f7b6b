namespace TeeSurge;

/// <summary>A small card of one club: with a play to look at, in the search to choose.</summary>
public sealed class CommunityGolfBagItem : Component
{
    /// <summary>The height of a picture without a name below it.</summary>
    const float cPictureAlone = -38;

    public Image vClubBG = null!, vClubImage = null!;
    [Optional] public Text? vLevel, vName;
    [Optional] public Node? vSelect;
    public SpriteAtlas vClubAtlas = new("Club");

    GolfCustomClub? mSpec;
    Action? mCallback;
    Vector2? mPicture;

    /// <param name="pAction">What a tap does; without one it shows the club.</param>
    public void InitClub(GolfCustomClub? pClub, Action? pAction = null, bool pIsSelected = false)
    {
        Node.Active = pClub != null;
        if (pClub == null) return;
        (mSpec, mCallback) = (pClub, pAction);
        vClubBG.Sprite = Assets.Load<Sprite>($"card_{Math.Clamp((int)pClub.GetGrade(), 1, 4)}");
        vClubImage.Sprite = vClubAtlas.GetSprite(pClub.aClubIconName);
        if (vLevel) vLevel.Value = Words.Of("Community_Club_Level", pClub.aLevel);
        if (vName) vName.Value = pClub.aClubName;
        SelectItem(pIsSelected);
    }

    public void SelectItem(bool pIsSelected) => vSelect.Show(pIsSelected);

    /// <summary>The next card lies over this one: half a name says less than none, and the picture moves to where it is seen.</summary>
    /// <param name="pCovered">How much of the width is hidden; 0 for nothing.</param>
    public void Cover(float pCovered)
    {
        vName.Show(pCovered <= 0);
        if (vClubImage.Node.Rect is not { } picture) return;
        var place = mPicture ??= picture.Position;
        picture.Position = pCovered <= 0 ? place : new(-pCovered / 2, cPictureAlone);
    }

    public void OnClickButton()
    {
        if (GameLock.GetInstance().aIsLock || mSpec is not { } club) return;
        if (mCallback is { } action) action();
        else FrontPopupMgr.Show_Popup_Club_Select(club, true, true, null, null, null, false);
    }
}

/// <summary>The ball that a golfer played with.</summary>
public sealed class CommunityGolfBagBallItem : Component
{
    public Image vBallBG = null!, vBallImage = null!;
    public Text vName = null!;

    GolfCustomBall? mSpec;

    public void InitBall(GolfCustomBall? pBall)
    {
        Node.Active = pBall != null;
        if (pBall == null) return;
        mSpec = pBall;
        vName.Value = pBall.aBallName;
        vBallBG.Sprite = Assets.Load<Sprite>(pBall.aBallBGName);
        if (AssetBundleMgr.get.LoadAtlas(pBall.aGolfBallSpec.aAtlasName, AssetBundleMgr.ATLAS_CATEGORY.BALL)?.GetSprite(pBall.aBallCode.ToString()) is { } picture) vBallImage.Sprite = picture;
    }

    public void OnClickButton()
    {
        if (mSpec is { } ball && !GameLock.GetInstance().aIsLock) FrontPopupMgr.ShowShopBallInfoPopup(ball.aBallCode, null);
    }
}
