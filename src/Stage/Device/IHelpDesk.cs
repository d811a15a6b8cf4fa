namespace Stage;

/// Where players find answers, and somebody to write to. Phones have services for it.
public interface IHelpDesk
{
    /// The one that came with the device. Where there is none, a game can bring its own.
    static IHelpDesk? Current { get; set; }

    /// What happens there, by its name: "receivedUnreadMessageCount", for instance, with its "count".
    event Action<string, IReadOnlyDictionary<string, object?>>? Happened;

    /// The token is good no longer.
    event Action? AuthenticationFailed;

    /// The token proves who it is.
    void Login(string userId, string token);
    void Logout();

    /// Such as "en".
    void SetLanguage(string languageCode);

    void RegisterPushToken(string token);

    /// All questions and answers, or those by this name. The facts are for whoever helps.
    void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts);

    /// What was written so far, and room for more, which may have begun already.
    void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts);

    void RequestUnreadMessageCount();
}
