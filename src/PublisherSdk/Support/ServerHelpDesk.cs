using System.Text.Json;

namespace Corrowin.CustomerSupport.Services;

/// The help desk that the game's own server has: a page, and what the game wants to know of it.
sealed class ServerHelpDesk(IEngineFacade engineFacade, Action<string> openPage) : IHelpDesk
{
    string language = "en";
    string? key;
    int? asked;

    public event Action<string, IReadOnlyDictionary<string, object?>>? Happened;
    public event Action? AuthenticationFailed;

    public void Login(string userId, string token) => key = token;
    public void Logout() => (key, asked) = (null, null);
    public void SetLanguage(string languageCode) => language = languageCode;

    /// Its messages come through the game's own connection.
    public void RegisterPushToken(string token) { }

    public void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts)
    {
        Open($"/support?language={language}&key={key}&faq={id ?? "all"}", facts);
        Tell("helpshiftSessionStarted");
    }

    public void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) => Open($"/support?language={language}&key={key}&message={message}", facts);

    public void RequestUnreadMessageCount() => Ask("GET", $"/support/unread", static _ => { }, answer =>
    {
        if (answer?.Result != WebResult.Success) return;
        var told = JsonSerializer.Deserialize<Unread>(answer.Text, JsonSerializerOptions.Web)!;
        for (int question = asked ?? told.Asked; question < told.Asked; question++) Tell(question == 0 ? "conversationStart" : "messageAdd");
        asked = told.Asked;
        Tell("receivedUnreadMessageCount", ("count", told.Count));
    });

    void Tell(string what, params (string Key, object? Value)[] facts) => Happened?.Invoke(what, facts.ToDictionary(static fact => fact.Key, static fact => fact.Value));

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

    void Ask(string method, FormattableString path, Action<WebRequest> prepare, Action<WebRequest?> onEnd)
    {
        string? told = key;
        engineFacade.StartRoutine(AldervaneWebRequest.Send(method, path, answer =>
        {
            onEnd(answer);
            // Another one may have come meanwhile.
            if (answer?.StatusCode == 401 && told == key) AuthenticationFailed?.Invoke();
        }, request =>
        {
            request.Headers["Authorization"] = $"Bearer {told}";
            prepare(request);
        }, longestSeconds: 5));
    }

    /// Messages that the player hasn't seen, and how many he has ever written.
    sealed record Unread(int Count, int Asked);
}
