/*
 * Keeps the title and the arrows of a paged row in step with its scroll. Init and the scroll's
 * PageChanged both end in OnPageChanged.
 */
namespace TeeSurge;

/// <summary>Says which of how many offers is shown, and leads to the others.</summary>
public sealed class ShopSpecialOfferNavigator : Component
{
    public PagedScroll snap = null!;
    public Text locationText = null!;
    public Node prevButton = null!, nextButton = null!;

    int _pages;
    string _localize_key = "";

    protected override void WhenCreated() => snap.PageChanged.Add(OnPageChanged);

    public void Init(string key, int pages)
    {
        (_localize_key, _pages) = (key, pages);
        // When three offers become two, Page may still be 2 and is shown as 1; the inner Max keeps
        // the upper bound at 0 for an empty list.
        OnPageChanged(Math.Clamp(snap.Page, 0, Math.Max(0, pages - 1)));
    }

    public void OnPageChanged(int page)
    {
        var text = Words.Of(_localize_key);
        // A single page gets no counter unless the text itself has the placeholder.
        if (_pages > 1 && !text.Contains("{0}/{1}", StringComparison.Ordinal)) text += " {0}/{1}";
        locationText.Value = text.Replace("{0}/{1}", $"{page + 1}/{_pages}");
        prevButton.Active = page > 0;
        nextButton.Active = page < _pages - 1;
    }

    public void OnClickNext() => snap.Page++;
    public void OnClickBack() => snap.Page--;
}
