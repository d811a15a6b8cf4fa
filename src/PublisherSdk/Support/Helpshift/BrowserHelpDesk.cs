using Aldervane.Core;
using Corrowin.HelpshiftX.Config;
using Corrowin.HelpshiftX.Languages;

namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// The publisher's pages in the browser. They tell the game nothing, and learn who comes only if he has agreed to that.
sealed class BrowserHelpDesk(HelpshiftConfig config, Action<string> openPage) : IHelpDesk
{
    string? user;
    string language = HelpshiftLanguageCode.English;

    public event Action<string, IReadOnlyDictionary<string, object?>>? Happened;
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

    /// Whoever wants to write finds there how.
    public void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) => Open();

    /// A link from outside could lead anywhere.
    public void FollowLink(string link, IReadOnlyDictionary<string, object?> facts) => Open();

    void Open(string what = "", string? id = null)
    {
        openPage(AddressOf(what, id));
        Happened?.Invoke("helpshiftSessionStarted", new Dictionary<string, object?>());
    }

    string AddressOf(string what, string? id)
    {
        if (config.HelpshiftProductName.Length > 0)
            return $"{config.HelpCentreSite.TrimEnd('/')}/hc/{Safe(language)}/{Safe(config.HelpshiftProductName)}/{(id is null ? "" : $"{what}/{Safe(id)}")}";
        string? known = CorePackage.ConsentApi?.IsAgreed == true ? user : null;
        return $"{config.CustomerSupportSite.TrimEnd('/')}/customer-support/?userId={Safe(known)}&appId={Safe(config.HelpshiftWebAppId)}&lang={Safe(language)}"
            + (id is null ? "" : $"&{what}Id={Safe(id)}");
    }

    static string Safe(string? text) => Uri.EscapeDataString(text ?? "");
}
