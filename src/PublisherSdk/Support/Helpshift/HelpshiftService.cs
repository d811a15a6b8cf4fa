using System.Globalization;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Corrowin.CustomerSupport.Services;
using Corrowin.HelpshiftX.Config;

namespace Corrowin.HelpshiftX.Services;

/// What the game asks of the help desk, and what it tells of the player there. Who he is, a token proves that the game fetches.
public sealed class HelpshiftService : ICustomerSupportService
{
    /// By what happens at the desk.
    static readonly Dictionary<string, string> analytics = new()
    {
        ["helpshiftSessionStarted"] = "faq_opened", ["helpshiftSessionEnded"] = "faq_closed", ["conversationStart"] = "unique_conversation_started",
        ["messageAdd"] = "user_responded", ["csatSubmit"] = "accepted_resolution",
    };

    readonly HelpshiftConfig config;
    readonly IHelpDesk desk;
    readonly Dictionary<string, string> customMetadata = [];
    readonly Dictionary<string, object?> customFields = [];
    readonly SortedSet<string> tags = [];
    Action<string, Action<string?>>? fetchToken;
    Action<int>? onCount;
    Action? waiting;
    string? userId, userName, userEmail;
    bool isLoggedIn;
    int request, unread;

    internal HelpshiftService(HelpshiftConfig config, Func<Action<string>, IHelpDesk> findDesk)
    {
        (this.config, desk) = (config, findDesk(page => OnPageRequested?.Invoke(page)));
        desk.Happened += OnHappened;
        desk.AuthenticationFailed += OnAuthenticationFailed;
        desk.Install(config.HelpshiftAndroidAppId is { Length: > 0 } id ? id : config.HelpshiftAppId, config.HelpshiftDomain, new Dictionary<string, object?>
        {
            ["enableInAppNotification"] = config.EnableInAppNotification, ["enableLogging"] = config.EnableLogging,
            ["screenOrientation"] = (int)config.AndroidScreenOrientation,
        });
    }

    public event Action<string>? OnPageRequested;

    public string PushOrigin => "helpshift";

    public void OnApplicationQuit()
    {
        desk.Happened -= OnHappened;
        desk.AuthenticationFailed -= OnAuthenticationFailed;
    }

    public void SetOnAuthTokenRequested(Action<string, Action<string?>> handler)
    {
        fetchToken = handler;
        if (!isLoggedIn) RequestToken();
    }

    public void Login(string newUserId)
    {
        LogOut();
        userId = newUserId;
        RequestToken();
    }

    public void LogOut()
    {
        request++;
        (userId, userName, userEmail) = (null, null, null);
        if (isLoggedIn) desk.Logout();
        isLoggedIn = false;
        // The next player has none of his.
        if (unread > 0) onCount?.Invoke(unread = 0);
    }

    /// How he wants to be called, and written to, at the desk. The next player begins without.
    public void AddUserInfo(string name, string email)
    {
        if (userId is not { } id) return;
        LogOut();
        (userId, userName, userEmail) = (id, name, email);
        RequestToken();
    }

    public void ShowHelp() => ShowFAQ(null);
    public void ShowFAQ(string? faqId) => WhenKnown(() => desk.ShowFaq(faqId, GetFacts()));
    public void ShowFAQSection(string sectionId) => WhenKnown(() => desk.ShowFaqSection(sectionId, GetFacts()));

    /// Those who help have sent the link: it leads to what they want to tell, or to ask.
    public void StartProactiveSupport(string supportLink) => WhenKnown(() => desk.FollowLink(supportLink, GetFacts()));

    public void StartSupportConversation(string? initialMessage = null) => WhenKnown(() => desk.ShowConversation(initialMessage, GetFacts()));

    public int GetPendingNotificationsCount(Action<int>? callback = null)
    {
        onCount = callback ?? onCount;
        if (isLoggedIn) desk.RequestUnreadMessageCount();
        else RequestToken();
        return unread;
    }

    public void SetLanguage(string languageCode) => desk.SetLanguage(languageCode);
    public void RegisterPushToken(string token) => desk.RegisterPushToken(token);

    public void AddCustomMetadata(string key, string value) => customMetadata[key] = value;
    public void RemoveCustomMetadata(string key) => customMetadata.Remove(key);

    public void AddCustomField(string fieldName, string fieldType, string fieldValue) =>
        customFields[fieldName] = new Dictionary<string, string> { ["type"] = fieldType, ["value"] = fieldValue };
    public void RemoveCustomField(string fieldName) => customFields.Remove(fieldName);

    public void AddTag(string tag) => tags.Add(tag);
    public void RemoveTag(string tag) => tags.Remove(tag);

    Dictionary<string, object?> GetFacts()
    {
        var facts = new Dictionary<string, object?>();
        if (customMetadata.Count > 0) facts["customMetadata"] = new Dictionary<string, string>(customMetadata);
        if (customFields.Count > 0) facts["cifs"] = new Dictionary<string, object?>(customFields);
        if (tags.Count > 0) facts["tags"] = tags.ToArray();
        if (config.EnableFullPrivacy) facts["fullPrivacy"] = "true";
        return facts;
    }

    // ---- who he is ----

    /// Whoever needs help gets there also when nobody can tell who he is.
    void WhenKnown(Action show)
    {
        if (isLoggedIn || fetchToken is null || userId is null) show();
        else
        {
            waiting = show;
            RequestToken();
        }
    }

    /// An answer that comes after another login, or after the player has left, is nobody's.
    void RequestToken()
    {
        if (string.IsNullOrEmpty(userId) || fetchToken is null) return;
        var (asked, id) = (++request, userId);
        try { fetchToken(id, Take); }
        catch (Exception exception)
        {
            XKWLogger.LogException(exception, message: $"Error requesting Auth token: {exception.Message}");
            Take(null);
        }

        void Take(string? token)
        {
            if (asked != request) return;
            request++;
            if (!string.IsNullOrEmpty(token))
            {
                isLoggedIn = true;
                desk.Login(id, token, userName, userEmail);
                if (onCount is not null) desk.RequestUnreadMessageCount();
            }
            var show = waiting;
            waiting = null;
            show?.Invoke();
        }
    }

    /// The next who asks for something gets a new one.
    void OnAuthenticationFailed() => isLoggedIn = false;

    // ---- what happens there ----

    void OnHappened(string name, IReadOnlyDictionary<string, object?> facts)
    {
        if (name == "receivedUnreadMessageCount" && Number("count") is { } count) onCount?.Invoke(unread = count);
        if (!analytics.TryGetValue(name, out string? told)) return;
        Track(told, true);
        if (name == "csatSubmit" && Number("rating") is { } rating) Track("survey_score", rating);

        int? Number(string key) => int.TryParse($"{facts.GetValueOrDefault(key)}", CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    static void Track(string what, object value) =>
        AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent("helpshift", new Dictionary<string, object?> { [what] = value }, EventPriority.High);
}
