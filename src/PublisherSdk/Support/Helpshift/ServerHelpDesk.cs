using System.Text.Json;
using System.Web;
using Aldervane.RemoteConfig;
using Corrowin.HelpshiftX.Languages;

namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// The help desk that the game's own server has: a page, and what the game wants to know of it.
sealed class ServerHelpDesk(IEngineFacade engineFacade, Action<string> openPage) : IHelpDesk
{
    string language = HelpshiftLanguageCode.English;
    string? key;
    int? asked, rated;
    bool isOpen;

    public event Action<string, IReadOnlyDictionary<string, object?>>? Happened;
    public event Action<string>? AuthenticationFailed;

    /// It shows what was written so far.
    public bool WantsProof => true;

    public void Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings) { }

    /// The server knows the player whose key it is, and his name.
    public void Login(string userId, string token, string? name, string? email) => key = token;
    public void Logout() => (key, asked, rated) = (null, null, null);
    public void SetLanguage(string languageCode) => language = languageCode;

    /// Its messages come through the game's own connection.
    public void RegisterPushToken(string token) { }

    public void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts)
    {
        Open($"/support?language={language}&key={key}&faq={id ?? "all"}", facts);
        isOpen = true;
        Tell("helpshiftSessionStarted");
    }

    /// Its pages are its sections.
    public void ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts) => ShowFaq(id, facts);

    /// Only what stands behind the question mark counts, "faq=trading" or "message=…": a link can't lead to another desk.
    public void FollowLink(string link, IReadOnlyDictionary<string, object?> facts)
    {
        var wanted = HttpUtility.ParseQueryString(link[(link.IndexOf('?') + 1)..]);
        if (wanted["faq"] is { } id) ShowFaq(id, facts);
        else ShowConversation(wanted["message"], facts);
    }

    public void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) =>
        Open($"/support?language={language}&key={key}&message={message}", facts);

    /// It's told how many messages the player hasn't seen, how many he has ever written, and what he thinks of the answers.
    public void RequestUnreadMessageCount() => Ask("GET", $"/support/unread", static _ => { }, answer =>
    {
        // Whoever plays again has left the page.
        if (isOpen && Loop.IsFocused) Tell("helpshiftSessionEnded");
        isOpen &= !Loop.IsFocused;
        if (answer?.Result != WebResult.Success) return;
        var told = RemoteValues.Parse(answer.Text);
        if (told.ReadCount("count") is not { } unread || told.ReadCount("asked") is not { } written) return;
        for (int question = asked ?? written; question < written; question++) Tell(question == 0 ? "conversationStart" : "messageAdd");
        asked = written;
        int ratings = told.ReadCount("ratings") ?? 0;
        if (ratings > rated) Tell("csatSubmit", ("rating", told.ReadCount("rating")));
        rated = ratings;
        Tell("receivedUnreadMessageCount", ("count", unread));
    });

    void Tell(string what, params (string Key, object? Value)[] facts) =>
        Happened?.Invoke(what, facts.ToDictionary(static fact => fact.Key, static fact => fact.Value));

    /// The facts go first, so that the address holds none.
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

    /// What is answered after another player has come is none of his business.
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
        }, longestSeconds: 5));
    }
}
