/*
 * Opens the platform's help and policy pages, and reads or sets the player's consent to terms and
 * advertising. Overloads with different parameters share one platform method name, so the number
 * and type of the arguments are what tells them apart on the other side. Yes-or-no questions go
 * through Ask, and the publisher policy check answers through a listener.
 */
namespace TeeSurge;

public sealed partial class QJPlugController
{
    public bool OpenCustomerCenter() => Ask("QJ::OpenCustomerCenter", "openCustomerCenter", "", "");
    /// <summary>
    /// The nation code takes the first slot, the one that forceLang takes in the overload with two
    /// texts; the slot left over is sent as an empty text.
    /// </summary>
    public bool OpenCustomerCenter(string nation_cd) => Ask("QJ::OpenCustomerCenter nation : " + nation_cd, "openCustomerCenter", nation_cd, "");
    public bool OpenCustomerCenter(string forceLang, string typeCd) => Ask($"QJ::OpenCustomerCenter force_lang : {forceLang} {typeCd}", "openCustomerCenter", forceLang, typeCd);

    public void OpenTermsAndPolicy() => OpenTerms("QJ::OpenTermsAndPolicy", "", "");
    public void OpenTermsAndPolicy(string? nationCd) => OpenTerms("QJ::OpenTermsAndPolicy nation_cd : " + nationCd, nationCd, "");
    public void OpenTermsAndPolicy(string? nationCd, string? anchor) => OpenTerms($"QJ::OpenTermsAndPolicy nation_cd : {nationCd} anchor : {anchor}", nationCd, anchor);

    /// <summary>
    /// Sends only as many arguments as are filled: ("KR", "") sends one, and two empty values send
    /// none. An anchor needs its second slot, so (null, "a") still sends both, with null in front.
    /// The chosen list becomes the argument array itself and is not nested in it.
    /// </summary>
    static void OpenTerms(string pLog, string? pNation, string? pAnchor) =>
        Call(pLog, "openTermsAndPolicy", !string.IsNullOrEmpty(pAnchor) ? [pNation, pAnchor] : !string.IsNullOrEmpty(pNation) ? [pNation] : []);

    public void OpenPrivacyPolicy(string nationCd) => Call("QJ::OpenPrivacyAndPolicy", "openPrivacyPolicy", nationCd);
    public void OpenPersonalPolicy() => Call("QJ::OpenPersonalPolicy", "openPersonalPolicy");

    /// <summary>This platform has no such view, so nobody is answered.</summary>
    public void OpenWebView(string url, QJEventHandler? callback) => QJUtils.Log("QJ::openWebView");

    public void SetAdvertisePolicy(bool adTermsAgree, bool adNightAgree) =>
        Call($"QJ::SetAdvertisePolicy - adTermsAgree:{adTermsAgree}, adNightAgree:{adNightAgree}", "setAdvertisePolicy", adTermsAgree, adNightAgree);

    public void SetAdvertisePolicy(bool adTermsAgree, bool adNightAgree, string nationCd) =>
        Call($"QJ::SetAdvertisePolicy - adTermsAgree:{adTermsAgree}, adNightAgree:{adNightAgree}, nationCd:{nationCd}", "setAdvertisePolicy", adTermsAgree, adNightAgree, nationCd);

    /// <summary>
    /// Goes out under the same name and with the same count as the overload with a nation code;
    /// only the type of the third argument differs.
    /// </summary>
    public void SetAdvertisePolicy(bool adTermsAgree, bool adNightAgree, bool isShow) =>
        Call($"QJ::SetAdvertisePolicy - adTermsAgree:{adTermsAgree}, adNightAgree:{adNightAgree}\nisShow:{isShow}", "setAdvertisePolicy", adTermsAgree, adNightAgree, isShow);

    public void SetAdvertisePolicyLocal(bool adTermsAgree, bool adNightAgree) =>
        Call($"QJ::SetAdvertisePolicyLocal - adTermsAgree:{adTermsAgree}, adNightAgree:{adNightAgree}", "setAdvertisePolicyLocal", adTermsAgree, adNightAgree);

    public bool IsPrivacyPolicy() => Ask("QJ::isPrivacyPolicy", "isPrivacyPolicy");
    public bool IsMobileService() => Ask("QJ::isMobileService", "isMobileService");
    public bool IsAdvertiseTerm() => Ask("QJ::IsAdvertiseTerm", "isAdvertiseTerm");
    public bool IsAdvertiseNightTerm() => Ask("QJ::IsAdvertiseNightTerm", "isAdvertiseNightTerm");

    public void CheckPublisherPolicy(QJEventHandler? callback) => Call("QJ::CheckPublisherPolicy", "checkPublisherPolicy", registerCallback(OnCheckPublisherPolicy = callback));

    public void CheckPublisherPolicy(string? nation_cd, QJEventHandler? callback)
    {
        // Registered before the call goes out, so that even an answer given during the call finds
        // its listener.
        var key = registerCallback(OnCheckPublisherPolicy = callback);
        // Only null leaves the nation out; an empty text is still sent as a second argument,
        // unlike in OpenTerms.
        Call("QJ::CheckPublisherPolicy nation : " + nation_cd, "checkPublisherPolicy", nation_cd == null ? [key] : [key, nation_cd]);
    }

    public void SetPublisherPolicy(bool agree) => Call("QJ::SetPublisherPolicy", "setPublisherPolicy", agree);
    /// <summary>
    /// Takes no listener and sends no key. An onInspection answer under the main key raises the
    /// OnInspection event, so subscribe to that first.
    /// </summary>
    public void CheckInspection() => Call("QJ::checkInspection", "checkInspection");
}
