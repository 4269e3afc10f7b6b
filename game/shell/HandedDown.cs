/*
 * Fills the static hooks of lower classes with calls into managers, so those classes need no
 * reference to them. The runtime runs the module initializer before other code of this module. The
 * lambdas look up their manager when they are called, so none has to exist yet at registration.
 */
using System.Runtime.CompilerServices;

namespace TeeSurge;

/// <summary>Core and tables know no room above them. What they need from there is handed down here, before anything runs.</summary>
static class HandedDown
{
    [ModuleInitializer]
    internal static void Register()
    {
        Logger.aCrashKey = CrashReporter.SetCustomKey;
        PopUpManagerObject.aLayer = () => FrontPopupMgr.aLayer;
        SoundManager.aPackSound = name => AssetBundleMgr.get.LoadSound(name, SOUND_CATEGORY.AMBIENT);
        SoundManager.aFemaleVoice = () => GameOptionManager.get.GetVoiceType() == 1;
        // Without a game manager or its store controller the price is an empty text, not an error.
        StringBuilderUtil.aStorePrice = id => GameManager.main is { aHalcyController: { } store } ? store.GetPrice(id) : "";

        TimeUtil.aServerLag = () => GameUserData.main.aServerClientDiffValue;
        TimeUtil.aPlayerZone = () => GameUserData.main.aTimeZoneOffset;
        TimeUtil.aIsLive = () => GameNetworkManager.sMain is { vConnectionServer: ConnectionServer.Live or ConnectionServer.Review };

        TableSource.aPackTable = name => AssetBundleMgr.get.LoadCSV(AssetBundleMgr.cCSVAssetKey, name, AssetBundleMgr.cEditorCSVPath);
        TableSource.aPackText = name => AssetBundleMgr.get.LoadLocalizing(name, LocalizingTable.GetLocalizingLanguage());
        // A missing network manager fails the pattern, which gives false.
        TableSource.aHasFullLineEnds = () => GameNetworkManager.sMain is { vConnectionServer: >= ConnectionServer.DQ };
        GMEventChampionShip.aRoundChanged = () => (GameUserData.main.aChampsData.mServerOpen, GameUserData.main.aChampsData.mEventActive) = (false, false);
    }
}
