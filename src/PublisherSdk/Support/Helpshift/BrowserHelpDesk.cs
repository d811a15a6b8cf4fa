using Aldervane.Core;
using Corrowin.HelpshiftX.Config;
using Corrowin.HelpshiftX.Languages;

namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// Help desk on the publisher's web pages. The pages report nothing to the game, and get the user id only with the player's consent.
sealed class BrowserHelpDesk(HelpshiftConfig config, Action<string> openPage) : IHelpDesk
{
    string? user;
    string language = HelpshiftLanguageCode.English;

    public event Action<string, IReadOnlyDictionary<string, object?>>? EventRaised;
    public event Action<string>? AuthenticationFailed { add { } remove { } }

    public bool HasMessages => false;

    public void Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings) { }
    public void Login(string userId, string token, string? name, string? email) => user = userId;
    public void Logout() => user = null;
    public void SetLanguage(string languageCode) => language = languageCode;
    public void RegisterPushToken(string token) { }
    public void RequestUnreadMessageCount() { }

    public void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts) => Open("faq", id);
    public void ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts) => Open("section", id);

    /// Opens the start page, which explains how to write to support.
    public void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) => Open();

    /// Opens the start page instead of the link, since an external link could lead anywhere.
    public void FollowLink(string link, IReadOnlyDictionary<string, object?> facts) => Open();

    void Open(string what = "", string? id = null)
    {
        openPage(AddressOf(what, id));
        EventRaised?.Invoke("helpshiftSessionStarted", new Dictionary<string, object?>());
    }

    string AddressOf(string what, string? id)
    {
        if (config.HelpshiftProductName.Length > 0)
            return $"{config.HelpCentreSite.TrimEnd('/')}/hc/{Safe(language)}/{Safe(config.HelpshiftProductName)}/{(id is null ? "" : $"{what}/{Safe(id)}")}";
        string? known = CorePackage.ConsentApi?.IsDataCollectionAllowed == true ? user : null;
        return $"{config.CustomerSupportSite.TrimEnd('/')}/customer-support/?userId={Safe(known)}&appId={Safe(config.HelpshiftWebAppId)}&lang={Safe(language)}"
            + (id is null ? "" : $"&{what}Id={Safe(id)}");
    }

    static string Safe(string? text) => Uri.EscapeDataString(text ?? "");
}
