namespace TeeSurge;

/// <summary>A package: picture, goods, badge, price and the time that is left.</summary>
public sealed class OfferCard : Component
{
    const int cOneRow = 4;
    const float cSpace = 16, cAsleep = 0.45f;
    static readonly TimeSpan sSoon = TimeSpan.FromMinutes(10);
    static readonly Color sHurry = new(1, 0.56f, 0.47f);

    public Node vIn = null!, vBadge = null!, vGoods = null!, vItem = null!, vBuy = null!, vPriceIcon = null!;
    public Image vFace = null!, vPicture = null!, vBuyFace = null!;
    public Text vTitle = null!, vBadgeText = null!, vPrice = null!, vNote = null!;
    public PanelGroup vBuyPale = null!;
    public Countdown vTime = null!;
    [Optional] public Image? vAwning;
    [Optional] public Node? vFlames;
    [Optional] public ClanBonusTooltip? vClanBonus;
    /// <summary>A former price, crossed out.</summary>
    [Optional] public Text? vBefore;

    /// <summary>What is missing below the goods when nothing can be bought at once, and what stays free above the note.</summary>
    const float cChoiceRoom = 130, cChoiceGap = 16;

    Action? mBuy;
    float mRoom, mNote;

    /// <summary>A copy of a filled card brings that one's goods along.</summary>
    protected override void WhenCreated()
    {
        (mRoom, mNote) = (vGoods.Rect!.Size.Y, vNote.Node.Rect!.Position.Y);
        foreach (var child in vGoods.Children.ToList())
            if (!ReferenceEquals(child, vItem)) EngineObject.Destroy(child);
    }

    /// <param name="colour">Of panel and awning.</param>
    /// <param name="buy">None where something must be chosen first.</param>
    /// <param name="isAsleep">It can't be bought any more, but its price is still read.</param>
    public void Fill(string title, string colour, Deal deal, IReadOnlyList<RewardData> goods, Action? buy, string note = "", bool isAsleep = false, Action<RewardData>? tap = null, int before = 0)
    {
        mBuy = isAsleep ? null : buy;
        vTitle.Value = title;
        vFace.Sprite = Assets.Load<Sprite>("panel_" + colour);
        if (vAwning) vAwning.Sprite = Assets.Load<Sprite>("awning_" + colour switch { "sky" => "sun", "leaf" => "sun", _ => colour });
        vPicture.Sprite = goods.Count > 0 ? Assets.Load<Sprite>(ShopGoods.Picture(goods[0])) : null;
        vBadgeText.Value = ShopGoods.Badge(deal);
        vBadge.Active = vBadgeText.Value != "";
        vNote.Value = note;
        vBuy.Active = buy != null;
        vBuyPale.Alpha = isAsleep ? cAsleep : 1;
        vBuyFace.Sprite = Assets.Load<Sprite>(deal.aButton);
        vPriceIcon.Active = deal.Gems > 0;
        vPrice.Value = deal.aPriceText;
        vBefore.Show(before > deal.Gems);
        if (vBefore) vBefore.Value = Words.Of(before);
        vFlames.Show(deal.Kind == DealKind.Hot);
        if (vClanBonus)
        {
            vClanBonus.Init(deal);
            vClanBonus.SetBlind(isAsleep);
        }
        var (below, gap) = buy == null ? (cChoiceRoom, cChoiceGap) : (0, 0);
        vGoods.Rect!.Size = vGoods.Rect.Size with { Y = mRoom + below - gap };
        vNote.Node.Rect!.Position = vNote.Node.Rect.Position with { Y = mNote - below };
        Lay(goods, tap);
    }

    /// <summary>Up to four beside each other; more of them in two rows, as large as there is room.</summary>
    void Lay(IReadOnlyList<RewardData> goods, Action<RewardData>? tap)
    {
        var (room, cell) = (vGoods.Rect!.Size, vItem.Rect!.Size);
        var rows = goods.Count > cOneRow ? 2 : 1;
        var across = Math.Max(1, (goods.Count + rows - 1) / rows);
        var scale = Math.Min(1, Math.Min(room.X / (across * (cell.X + cSpace) - cSpace), room.Y / (rows * (cell.Y + cSpace) - cSpace)));
        var place = 0;
        Rows.Fill(vItem, goods, (node, item) =>
        {
            var (row, column) = (place / across, place % across);
            var inRow = Math.Min(across, goods.Count - row * across);
            node.Rect!.Position = new((column - (inRow - 1) / 2f) * (cell.X + cSpace) * scale, ((rows - 1) / 2f - row) * (cell.Y + cSpace) * scale);
            node.LocalScale = new(scale, scale, 1);
            node.Get<OfferItem>()!.Init(item, tap);
            place++;
        });
    }

    /// <summary>The last minutes are red.</summary>
    /// <param name="label">Before the time.</param>
    public void Count(DateTime end, Action over, string label = "")
    {
        vTime.Begin(end, over, left =>
        {
            if (vTime.vText) vTime.vText.Color = left < sSoon ? sHurry : Color.White;
            return label + StringBuilderUtil.get.GetTimeLeft(left);
        });
    }

    public void OnClickBuy() => mBuy?.Invoke();
}
