using System.Globalization;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Corrowin.CustomerSupport.Services;
using Corrowin.HelpshiftX.Config;
using Corrowin.HelpshiftX.HelpshiftPlatform;

namespace Corrowin.HelpshiftX.Services;

/// Customer support through a help desk: manages the login, attaches facts about the player, counts unread messages and tracks what happens there.
public sealed class HelpshiftService : ICustomerSupportService
{
    /// Names in analytics, by help desk event.
    static readonly Dictionary<string, string> analytics = new()
    {
        ["helpshiftSessionStarted"] = "faq_opened", ["helpshiftSessionEnded"] = "faq_closed", ["conversationStart"] = "unique_conversation_started",
        ["messageAdd"] = "user_responded", ["csatSubmit"] = "accepted_resolution",
    };

    readonly HelpshiftConfig config;
    readonly IHelpDesk desk;
    readonly HelpshiftAuthHandler auth;
    readonly Dictionary<string, string> customMetadata = [];
    readonly Dictionary<string, object?> customFields = [];
    readonly SortedSet<string> tags = [];
    Action<int>? onUnreadCountChanged;

    /// Number of unread messages, or -1 if the help desk can't tell.
    int unread;

    internal HelpshiftService(HelpshiftConfig config, Func<Action<string>, IHelpDesk> findDesk)
    {
        (this.config, desk) = (config, findDesk(page => OnPageRequested?.Invoke(page)));
        unread = desk.HasMessages ? 0 : -1;
        auth = new(desk, config.EnableUserVerification || desk.IsTokenRequired, OnLogin, OnLogout);
        desk.EventRaised += OnHelpDeskEvent;
        desk.AuthenticationFailed += auth.OnAuthenticationFailed;
        desk.Install(config.HelpshiftAndroidAppId is { Length: > 0 } id ? id : config.HelpshiftAppId, config.HelpshiftDomain, new Dictionary<string, object?>
        {
            ["enableInAppNotification"] = config.EnableInAppNotification, ["enableLogging"] = config.EnableLogging,
            ["screenOrientation"] = (int)config.AndroidScreenOrientation,
        });
    }

    public event Action<string>? OnPageRequested;

    public string? PushOrigin => desk.HasMessages ? "helpshift" : null;

    public void OnApplicationQuit()
    {
        desk.EventRaised -= OnHelpDeskEvent;
        desk.AuthenticationFailed -= auth.OnAuthenticationFailed;
    }

    public void SetOnAuthTokenRequested(Action<string, Action<string?>> handler) => auth.SetOnAuthTokenRequested(handler);
    public void Login(string newUserId) => auth.Login(newUserId);
    public void LogOut() => auth.Logout();
    public void AddUserInfo(string name, string email) => auth.AddUserInfo(name, email);

    void OnLogin()
    {
        if (onUnreadCountChanged is not null) desk.RequestUnreadMessageCount();
    }

    /// Resets the unread count, which belongs to the previous player.
    void OnLogout()
    {
        if (unread > 0) onUnreadCountChanged?.Invoke(unread = 0);
    }

    public void ShowHelp() => ShowFAQ(null);
    public void ShowFAQ(string? faqId) => auth.RunAfterLogin(() => desk.ShowFaq(faqId, GetFacts()));
    public void ShowFAQSection(string sectionId) => auth.RunAfterLogin(() => desk.ShowFaqSection(sectionId, GetFacts()));

    /// Opens a link that customer support has sent to the player.
    public void StartProactiveSupport(string supportLink) => auth.RunAfterLogin(() => desk.FollowLink(supportLink, GetFacts()));

    public void StartSupportConversation(string? initialMessage = null) => auth.RunAfterLogin(() => desk.ShowConversation(initialMessage, GetFacts()));

    public int GetPendingNotificationsCount(Action<int>? callback = null)
    {
        onUnreadCountChanged = callback ?? onUnreadCountChanged;
        if (auth.IsLoggedIn) desk.RequestUnreadMessageCount();
        else auth.RequestToken();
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

    // ---- events of the help desk ----

    void OnHelpDeskEvent(string name, IReadOnlyDictionary<string, object?> facts)
    {
        if (name == "receivedUnreadMessageCount" && Number("count") is { } count) onUnreadCountChanged?.Invoke(unread = count);
        if (!analytics.TryGetValue(name, out string? told)) return;
        Track(told, true);
        if (name == "csatSubmit" && Number("rating") is { } rating) Track("survey_score", rating);

        int? Number(string key) => int.TryParse($"{facts.GetValueOrDefault(key)}", CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    /// Has to be called by the game, because help desks don't report a rejected answer.
    public static void TrackUserRejectedResolution() => Track("rejected_resolution", true);

    static void Track(string what, object value) =>
        AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent("helpshift", new Dictionary<string, object?> { [what] = value }, EventPriority.High);
}
