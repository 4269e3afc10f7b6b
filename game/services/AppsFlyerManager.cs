namespace TeeSurge;

/// <summary>Tells an advertiser which of his players came.</summary>
public partial class AppsFlyerManager : MonoSingleton<AppsFlyerManager>
{
    public void SendEvent(string pName) { }
    public void SendLoginEvent() { }
    public void SendPurchaseEvent(string pProductId, double pRevenue) { }

    public void SendBoxRewardEvent(int pGrade)
    {
        string[] names = ["Green", "Blue", "Gold", "Royal", "Legend"];
        if (pGrade is >= 1 and <= 5) SendEvent("af_GolfBag_" + names[pGrade - 1]);
    }

    public void SendChampsEnterEvent(int pDivision)
    {
        string[] names = ["Rookie", "Pro", "Expert", "Master"];
        if (pDivision is >= 1 and <= 4) SendEvent("af_ChampsEnter_" + names[pDivision - 1]);
    }

    public void SendMapDownloadEvent(int pChannelId)
    {
        if (pChannelId is 3 or 4 or 5) SendEvent($"af_TourMapDownload_{pChannelId}");
    }
}
