using System.Collections;

namespace TeeSurge;

public partial class GolfBagSinglePopup
{
    /// <summary>A club on loan becomes the player's own, and stays in the bag.</summary>
    public void OnClickBuyRentClub() => BuyRentClub(mMyClub, true);

    protected void BuyRentClub(GolfCustomClub? pClub, bool pStaysInBag)
    {
        if (pClub is not { rentGolfClub: not null }) return;
        User.golfClubExperience.RequestBuyRentClub(pClub.aClubCode, result =>
        {
            if (this && result == PayResult.Done) Run(AwaitOwn(pClub, pStaysInBag));
        });
    }

    /// <summary>The show of its bag books it, and takes the loan out of all bags.</summary>
    IEnumerator AwaitOwn(GolfCustomClub pClub, bool pStaysInBag)
    {
        while (ReferenceEquals(Current(pClub), pClub)) yield return null;
        if (pStaysInBag && HttpClient.main is { } server) yield return server.RequestChangeGolfBag(User.aSelectGolfBagIdx, pClub.aClubType, pClub.aClubCode);
        mUpdateCallback?.Invoke(false);
        Refresh();
    }
}
