namespace TeeSurge;

/// <summary>Points to what the shop has after a match.</summary>
public partial class ShopNoticeManager
{
    List<ShopNotice> _shopNotices = [];

    public void SetShopNotices(List<ShopNotice> pNotices) => _shopNotices = pNotices;
}
