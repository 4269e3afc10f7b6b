/*
 * Creates each large screen on the first call of its getter and hands out the same one afterwards,
 * from a field per screen. Most getters go through Get, which clones a layout found by its path
 * under a holder node; GetInMiddle clones a template from the scene's fields under the middle
 * layer instead. Both end in Create, which gives null when template or holder is missing. The golf
 * bag is the exception: it is already in the scene and is only moved to its holder.
 */
namespace TeeSurge;

public sealed partial class UIPrefabLoader
{
    const string cMiddleLayer = "Canvas_01_00(MidLayer1)";

    /// <summary>The only page that comes with the scene.</summary>
    [Optional] public MenuNewGolfBag? vSceneGolfBagUIRoot;
    [Optional] public Node? v_GolfBagUIRoot, v_Social_Main, v_Championship, v_Matching, v_Shop_Main, v_Community, v_CommunityMsg, v_Leather_bag, v_Clan;
    [Optional] public Node? vTempNewMatchingPrefab, vTempNewModeSelectPrefab, vTempNewModeSelectTourPrefab;

    // The getters fill them; an empty one was not asked for yet.
    [State] public MenuNewGolfBag? mGolfBagUIRoot;
    [State] public MenuSocialHub? mSocial_Main;
    [State] public ChampionShipMain? mChampionship;
    [State] public GolfMatching? mMatching;
    [State] public SilentMatching? mSilentMatching;
    [State] public NewGolfMatching? mNewMatching;
    [State] public NewGolfTourSelect? mModeSelect;
    [State] public ModeSelectTour? mModeSelectTour;
    [State] public MenuShop? mShop_Main;
    [State] public MenuCommunity? mCommunity_Main;
    [State] public CommunitySearch? mCommunity_Search;
    [State] public CommunityMessage? mCommunity_Msg;
    [State] public BoxRewardDirection? mLeather_bag_Canvas;
    [State] public SurgePassGemRushItem? mGemRushItem;
    [State] public MenuClan? mClan_Main;

    /// <summary>
    /// The Peek methods never build anything: null means that the screen wasn't created yet, so a
    /// caller can ask without causing a load.
    /// </summary>
    public MenuSocialHub? Peek_Social_Main() => mSocial_Main;
    public ChampionShipMain? Peek_Championship() => mChampionship;
    public NewGolfTourSelect? Peek_ModeSelect() => mModeSelect;
    public ModeSelectTour? Peek_NewTourSelect() => mModeSelectTour;
    public CommunitySearch? Peek_Community_Search() => mCommunity_Search;
    public MenuClan? Peek_Clan_Main() => mClan_Main;

    public GolfMatching? Get_Matching() => Get(ref mMatching, "mMatching", "Prefab/Matching", v_Matching);
    /// <summary>
    /// Shares the holder v_Matching with Get_Matching, but has its own field and layout, so both
    /// screens can exist side by side.
    /// </summary>
    public SilentMatching? Get_SilentMatching() => Get(ref mSilentMatching, "mSilentMatching", "Prefab/SilentMatching", v_Matching);
    public MenuShop? Get_Shop_Main() => Get(ref mShop_Main, "mShop_Main", "Prefab/N_Shop_Main", v_Shop_Main);
    public MenuCommunity? Get_Community_Main() => GetResting(ref mCommunity_Main, "mCommunity_Main", "Prefab/N_Community_main", v_Community);
    public CommunitySearch? Get_Community_Search() => Get(ref mCommunity_Search, "mCommunity_Search", "Prefab/N_Community_search", v_Community);
    public CommunityMessage? Get_Community_Message() => Get(ref mCommunity_Msg, "mCommunity_Msg", "Prefab/UI/N_Community_messge", v_CommunityMsg);
    public BoxRewardDirection? Get_Leather_bag_Canvas() => Get(ref mLeather_bag_Canvas, "mLeather_bag", "Prefab/LeatherBags/Canvas", v_Leather_bag);
    public MenuSocialHub? Get_Social_Main() => GetResting(ref mSocial_Main, "mSocial_Main", "Prefab/N_Social_Main", v_Social_Main);
    public MenuClan? Get_Clan_Main() => GetResting(ref mClan_Main, "mClan_Main", "Prefab/MenuClan", v_Clan);

    public NewGolfMatching? Get_NewMatching() => GetInMiddle(ref mNewMatching, "mMatching", vTempNewMatchingPrefab);
    public NewGolfTourSelect? Get_ModeSelect() => GetInMiddle(ref mModeSelect, "mModeSelect", vTempNewModeSelectPrefab);
    public ModeSelectTour? Get_NewTourSelect() => GetInMiddle(ref mModeSelectTour, "mModeSelectTour", vTempNewModeSelectTourPrefab);

    public ChampionShipMain? Get_Championship()
    {
        // Has to be read before Get, which fills the field. Only a new screen has its content
        // hidden; later calls leave it as it is. Unlike GetResting, this hides vContent and not
        // the screen's own node.
        var isNew = !mChampionship;
        if (Get(ref mChampionship, "mChampionship", "Prefab/Championship", v_Championship) is { } screen && isNew) screen.vContent.Active = false;
        return mChampionship;
    }

    public MenuNewGolfBag? Get_GolfBagUIRoot()
    {
        if (mGolfBagUIRoot) return mGolfBagUIRoot;
        Logger.LogWithRealTime("!!! mGolfBagUIRoot starts loading...");
        // The field stays empty here, so a later call tries again.
        if (!vSceneGolfBagUIRoot || !v_GolfBagUIRoot) return null;
        mGolfBagUIRoot = vSceneGolfBagUIRoot;
        var page = mGolfBagUIRoot.Node;
        // The page itself is moved, not a clone, and then put at the holder's origin and hidden
        // until someone opens it.
        page.SetParent(v_GolfBagUIRoot, false);
        page.LocalPosition = default;
        page.Active = false;
        Logger.LogWithRealTime("!!! mGolfBagUIRoot loaded");
        return mGolfBagUIRoot;
    }

    /// <summary>There is one, which moves from row to row.</summary>
    public SurgePassGemRushItem? Get_Gem_Rush_Item(Node pTargetParent)
    {
        // The kind of pass is looked at only when the item is created. After that pTargetParent
        // has no effect here, so a caller that wants the item in another row must move it himself.
        if (!mGemRushItem && Layouts.Template(NewGolfPassMgr.instance.IsNewPassType ? "Prefab/N_Surge_pass_GemRush_New" : "Prefab/N_Surge_pass_GemRush") is { } template)
            mGemRushItem = Clone(template, pTargetParent).GetBelow<SurgePassGemRushItem>(true);
        return mGemRushItem;
    }

    static T? Get<T>(ref T? rScreen, string pName, string pPath, Node? pHolder) where T : Component
    {
        // The name serves only the log; the path decides what is cloned. If Create gives null, the
        // field stays empty and the next call tries again.
        if (rScreen) return rScreen;
        Logger.LogWithRealTime($"!!! {pName} starts loading...");
        return rScreen = Create<T>(pName, Layouts.Template(pPath), pHolder);
    }

    /// <summary>A page that isn't there for anybody before it is opened.</summary>
    static T? GetResting<T>(ref T? rScreen, string pName, string pPath, Node? pHolder) where T : Component
    {
        // Taken before Get fills the field, so that only the first call hides the page. A page
        // that is open stays open when its getter is called again.
        var isNew = !rScreen;
        if (Get(ref rScreen, pName, pPath, pHolder) is { } screen && isNew) screen.Node.Active = false;
        return rScreen;
    }

    static T? GetInMiddle<T>(ref T? rScreen, string pName, Node? pTemplate) where T : Component
    {
        if (rScreen) return rScreen;
        Logger.LogWithRealTime($"!!! {pName} starts loading...");
        // The holder is the first child of the middle layer. If the layer isn't found or has no
        // children, the holder is null and Create gives null.
        return rScreen = Create<T>(pName, pTemplate, Node.Find(cMiddleLayer) is { Children: [var holder, ..] } ? holder : null);
    }

    static T? Create<T>(string pName, Node? pTemplate, Node? pHolder) where T : Component
    {
        // Checked before cloning, so a missing part leaves no half-made screen behind.
        if (!pTemplate || !pHolder) return null;
        var screen = Clone(pTemplate, pHolder).GetBelow<T>(true);
        Logger.LogWithRealTime($"!!! {pName} loaded");
        return screen;
    }
}
