using System.Text.Json;
using System.Web;
using Aldervane.RemoteConfig;
using Corrowin.HelpshiftX.Languages;

namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// Help desk of the game's own server: opens its page, and polls it for messages and ratings.
sealed class ServerHelpDesk(IEngineFacade engineFacade, Action<string> openPage) : IHelpDesk
{
    string language = HelpshiftLanguageCode.English;
    string? key;
    int? asked, ratingCount;
    bool isOpen;

    public event Action<string, IReadOnlyDictionary<string, object?>>? EventRaised;
    public event Action<string>? AuthenticationFailed;

    /// The page shows the player's earlier messages, so a login needs a token.
    public bool IsTokenRequired => true;

    public void Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings) { }

    /// The token identifies the player, whose name the server knows already.
    public void Login(string userId, string token, string? name, string? email) => key = token;
    public void Logout() => (key, asked, ratingCount) = (null, null, null);
    public void SetLanguage(string languageCode) => language = languageCode;

    /// Unused: the server's messages arrive through the game's realtime connection.
    public void RegisterPushToken(string token) { }

    public void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts)
    {
        Open($"/support?language={language}&key={key}&faq={id ?? "all"}", facts);
        isOpen = true;
        Tell("helpshiftSessionStarted");
    }

    /// Ids of this help desk name whole pages, so a section opens like a question.
    public void ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts) => ShowFaq(id, facts);

    /// Uses only the link's query, such as "faq=trading" or "message=…", so that a link can't lead to another site.
    public void FollowLink(string link, IReadOnlyDictionary<string, object?> facts)
    {
        var wanted = HttpUtility.ParseQueryString(link[(link.IndexOf('?') + 1)..]);
        if (wanted["faq"] is { } id) ShowFaq(id, facts);
        else ShowConversation(wanted["message"], facts);
    }

    public void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) =>
        Open($"/support?language={language}&key={key}&message={message}", facts);

    /// Polls the server for the number of unread messages, of messages that the player has ever written, and of ratings, and raises the matching events.
    public void RequestUnreadMessageCount() => Ask("GET", $"/support/unread", static _ => { }, answer =>
    {
        // The help desk's page counts as closed once the game has the focus again.
        if (isOpen && Loop.IsFocused) Tell("helpshiftSessionEnded");
        isOpen &= !Loop.IsFocused;
        if (answer?.Result != WebResult.Success) return;
        var told = JsonElementExtensions.Parse(answer.Text);
        if (told.ReadCount("count") is not { } unread || told.ReadCount("asked") is not { } written) return;
        for (int question = asked ?? written; question < written; question++) Tell(question == 0 ? "conversationStart" : "messageAdd");
        asked = written;
        int ratings = told.ReadCount("ratings") ?? 0;
        if (ratings > ratingCount) Tell("csatSubmit", ("rating", told.ReadCount("rating")));
        ratingCount = ratings;
        Tell("receivedUnreadMessageCount", ("count", unread));
    });

    void Tell(string what, params (string Key, object? Value)[] facts) =>
        EventRaised?.Invoke(what, facts.ToDictionary(static fact => fact.Key, static fact => fact.Value));

    /// Sends the facts in a separate request first, so that the page's URL doesn't contain them.
    void Open(FormattableString page, IReadOnlyDictionary<string, object?> facts)
    {
        string address = CommonConfig.GetConfig().AddressOf(page);
        if (key is null) openPage(address);
        else Ask("PUT", $"/support/facts", request =>
        {
            request.Headers["Content-Type"] = "application/json";
            request.Body = JsonSerializer.SerializeToUtf8Bytes(facts);
        }, _ => openPage(address));
    }

    /// Sends a request with the player's key. A stale response, after another player has logged in, is ignored.
    void Ask(string method, FormattableString path, Action<WebRequest> prepare, Action<WebRequest?> onEnd)
    {
        string? told = key;
        engineFacade.StartRoutine(AldervaneWebRequest.Send(method, path, answer =>
        {
            if (told != key) return;
            onEnd(answer);
            if (answer?.StatusCode == 401) AuthenticationFailed?.Invoke("INVALID_AUTH_TOKEN");
        }, request =>
        {
            request.Headers["Authorization"] = $"Bearer {told}";
            prepare(request);
        }, timeoutSeconds: 5));
    }
}
