/*
 * Shows the notice that fits the language: WhenCreated hands the current one to Init, which
 * switches the Korean and Japanese nodes and picks the text, while the click handlers open the
 * pages behind it.
 */
namespace TeeSurge;

/// <summary>The shop's legal notice on withdrawing from purchases, where the law asks for one.</summary>
public sealed class UIWithdrawal : Component
{
    const string cLawFolder = "table/Event/JapanesLaw/", cHostKey = "ContentHost";

    [Optional] public LocalizingText? localtxtWithDrawal;
    [Optional] public Node? trnWithDrawalKor;
    public Node[] trnWithDrawalJpnList = [];

    protected override void WhenCreated()
    {
        if (!localtxtWithDrawal) Log.Error("CheckInspector false" + Node.Name);
        if (!trnWithDrawalKor) Log.Error("CheckInspector false" + Node.Name);
        Init(LocalizingTable.get.aLanguage);
    }

    public void Init(LocalizingLanguage pLanguage)
    {
        if (trnWithDrawalKor) trnWithDrawalKor.Active = pLanguage == LocalizingLanguage.Korean;
        foreach (var node in trnWithDrawalJpnList)
            if (node) node.Active = pLanguage == LocalizingLanguage.Japanese;
        if (!localtxtWithDrawal) return;
        // Only these two languages set a key; any other leaves the text's key as it was.
        if (pLanguage == LocalizingLanguage.Japanese) localtxtWithDrawal.aKey = "Jp_PayLow_Text01";
        if (pLanguage == LocalizingLanguage.Korean) localtxtWithDrawal.aKey = "Shop_BuyWithdrawal_Msg";
    }

    public void OnClickWithdrawal() => QJFacade.OpenPage(GameConfig.get.aCorvaneCoolingOffUrl);
    public void OnClickJapanLawFund() => OpenLaw("Fund.png");
    public void OnClickJapanLawTransactions() => OpenLaw("Transactions.png");

    /// <summary>
    /// The parts are joined as they stand, so the configured host has to end with a slash; the
    /// folder brings its own.
    /// </summary>
    static void OpenLaw(string pPicture) => Host.OpenAddress(Config.get.GetStringValue(cHostKey) + cLawFolder + pPicture);
}
