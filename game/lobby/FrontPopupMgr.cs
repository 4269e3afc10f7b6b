using System.Runtime.CompilerServices;

namespace TeeSurge;

/// <summary>
/// Opens the lobby's popups by name. Each subject has a file of its own with its operations, a line for each:
/// "ShowX(a) => Show&lt;UIPopupX&gt;("Prefab/NewPopup/N_Popup_X")?.Init(a)".
/// </summary>
public partial class FrontPopupMgr : Component
{
    readonly Dictionary<string, Component> mPopups = [];

    static FrontPopupMgr() => Loop.Resetting += () => sMain = null;

    public static FrontPopupMgr? sMain { get; private set; }

    /// <summary>The parent of all popups; none outside the lobby.</summary>
    public static Node? aPopupRoot => sMain ? sMain.Node : null;

    /// <summary>Where popups and boxes lie in whatever scene is open.</summary>
    public static Node? aLayer
    {
        get
        {
            if (aPopupRoot is { } root) return root;
            foreach (var layer in (string[])["Canvas_04_00(PopupLayer)", "Canvas_03_00(PopupLayer)"])
                if (Node.Find(layer) is { } canvas) return canvas.GetBelow<ScaleMatchRoot>() is { } scaled ? scaled.Node : canvas;
            return null;
        }
    }

    /// <summary>A popup is open, or somebody's profile.</summary>
    public static bool aIsOpen => sMain && (PlayerProfilePopupMgr.aIsPopup || sMain.mPopups.Values.Any(popup => popup && popup.Node.ActiveInTree && popup is BasePopup { aActiveStatus: true }));

    /// <summary>A popup lies over a node: over the page where it is, or over its own popup.</summary>
    internal static bool IsOver(Node pNode)
    {
        if (!sMain) return false;
        var own = pNode.GetAbove<BasePopup>() is { aActiveStatus: true } holder ? holder.Node : null;
        foreach (var popup in sMain.mPopups.Values)
            if (popup && popup.Node.ActiveInTree && popup is BasePopup { aActiveStatus: true } && popup.Node != own
                && (!own || popup.Node.Parent != own.Parent || popup.Node.Place > own.Place)) return true;
        return false;
    }

    /// <summary>The player goes on to another page: nothing stays over it.</summary>
    public static void CloseAll()
    {
        if (!sMain) return;
        foreach (var popup in sMain.mPopups.Values.OfType<BasePopup>().Where(popup => popup && popup.Node.ActiveInTree && popup.aActiveStatus).ToList()) popup.OnClickClose();
    }

    /// <summary>Also shows that are no popups. Some stay active when they are over, unseen.</summary>
    public static bool aShowsAnything => aIsOpen || sMain && sMain.Node.Children.Any(child => child.Active && !child.Get<BasePopup>() && child.Get<UIAnimControl>() is not { aActivate: false });

    protected override void WhenCreated() => sMain = this;

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    /// <summary>Makes a popup at its first use, keeps it, and brings it before all others. None without a lobby.</summary>
    /// <param name="parent">Another place than the popup layer.</param>
    /// <param name="kept">The name under which it is kept. Operations that share one popup give the same.</param>
    [Living]
    static T? Show<T>(string layout, Node? parent = null, [CallerMemberName] string kept = "") where T : Component
    {
        if (!sMain) return null;
        if (Kept<T>(kept) is not { } popup)
        {
            if (Layouts.Template(layout) is not { } template || template.Get<T>() is not { } pattern)
            {
                Logger.LogError($"{kept}: {layout} is no {typeof(T).Name}");
                return null;
            }
            sMain.mPopups[kept] = popup = ObjectUtil.InstantiatePopup(pattern, parent ? parent : sMain.Node);
        }
        popup.Node.Active = true;
        popup.Node.Place = int.MaxValue;
        return popup;
    }

    /// <summary>A popup that was made before; none otherwise.</summary>
    [Living]
    static T? Kept<T>(string kept) where T : Component => sMain && sMain.mPopups.TryGetValue(kept, out var popup) && popup ? popup as T : null;

    [Living]
    public static PopupPlayerRename? ShowRenamePopup() => Show<PopupPlayerRename>("Prefab/NewPopup/N_Popup_Player_Rename");
    public static void ShowCouponPopup() => Show<UIPopupCoupon>("Prefab/NewPopup/N_Popup_Event_Coupon")?.Init();
    public static void ShowOptionPopup() => Show<NewPopupOption>("Prefab/NewPopup/N_Popup_Option")?.Init();
    public static void ShowOptionLanguagePopup() => Show<UIPopupOptionLanguage>("Prefab/NewPopup/N_Popup_Option_Language")?.Init();
    [Living]
    public static UIPopupOptionLanguage? aOptionLanguagePopup => Kept<UIPopupOptionLanguage>(nameof(ShowOptionLanguagePopup));
    [Living]
    public static PopupFontDownloader? ShowFontDownloaderPopup() => Show<PopupFontDownloader>("Prefab/NewPopup/N_Popup_Font_Download");
    public static void ShowUserGems() => Show<UIPopupUserGems>("Prefab/NewPopup/N_Popup_Shop_gems_Infobox")?.Init();

    public static void ShowPopupForceUpdate(string pNotice, string pNewVersion, string pReward, string pButton) =>
        Show<UIPopupForceUpdate>("Prefab/NewPopup/N_Popup_Update_Notice")?.Init(pNotice, pNewVersion, pReward, pButton);
}
