using System.Collections;
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>An offer that runs out. An heir fills its card and says how it is bought; the clock, the end and the till are the same for all.</summary>
public abstract class OfferView : BasePopup
{
    const float cFold = 0.25f;

    public OfferCard vCard = null!;

    protected Action<bool>? _refreshShopOffer;
    /// <summary>It lies on a page or in another popup, which closes for it.</summary>
    protected bool _useOnShop = true;
    DateTime mEnd;
    bool mIsPaying, mIsOver;

    /// <summary>Takes the ended offer out of the session.</summary>
    protected abstract void Remove();
    public abstract void OnClickBuyButton();

    public override void ActivePopup()
    {
        if (_useOnShop) Node.Active = true;
        else base.ActivePopup();
    }

    /// <param name="refresh">The host takes in what there is now; true after coins were bought.</param>
    protected void Open(Action<bool>? refresh, bool useOnShop)
    {
        StopAll();
        (_refreshShopOffer, _useOnShop, mIsPaying, mIsOver) = (refresh, useOnShop, false, false);
        vCard.vIn.LocalScale = Vector3.One;
        ActivePopup();
    }

    protected void Count(DateTime end, string label = "")
    {
        mEnd = end;
        vCard.Count(end, Over, label);
    }

    void Over()
    {
        mIsOver = true;
        if (!mIsPaying) Run(Leave());
    }

    /// <summary>The card folds up; what comes next is its host's business.</summary>
    IEnumerator Leave()
    {
        for (var time = 0f; time < cFold; time += Clock.Delta)
        {
            vCard.vIn.LocalScale = new(1, 1 - 0.99f * time / cFold, 1);
            yield return null;
        }
        Remove();
        _refreshShopOffer?.Invoke(false);
        Quit();
    }

    /// <summary>A closed popup goes on counting; it mustn't close again.</summary>
    void Quit()
    {
        if (!_useOnShop && aActiveStatus) OnClickClose();
    }

    /// <summary>What is paid stays with the offer of the tap, whatever the view shows by then.</summary>
    protected void Buy<T>(Deal deal, string payload, Func<Receipt, T> request) where T : HttpPacket
    {
        var refresh = _refreshShopOffer;
        mIsPaying = true;
        Store.Buy(deal, payload, request, (result, _) =>
        {
            if (result == PayResult.Done) refresh?.Invoke(false);
            if (!this) return;
            mIsPaying = false;
            if (result == PayResult.Done && refresh == null) Quit();
            else if (result != PayResult.Done && mIsOver && IsLive) Run(Leave());
        }, mEnd);
    }
}
