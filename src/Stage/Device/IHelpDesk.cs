namespace Stage;

/// Where players find answers, and somebody to write to. Phones have services for it.
public interface IHelpDesk
{
    /// The one that came with the device. Where there is none, a game can bring its own.
    static IHelpDesk? Current { get; set; }

    /// What happens there, by its name: "receivedUnreadMessageCount", for instance, with its "count".
    event Action<string, IReadOnlyDictionary<string, object?>>? Happened;

    /// The token is good no longer. Tells why, such as "INVALID_AUTH_TOKEN".
    event Action<string>? AuthenticationFailed;

    /// Whether nobody is let in who can't prove who he is.
    bool WantsProof => false;

    /// Whether the game hears of what is written there.
    bool HasMessages => true;

    /// Comes first. The id is the game's at the desk, which its domain names.
    void Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings);

    /// The token proves who it is, where the game has been told to fetch one. The name and address are what he wants to be called by, if he has said so.
    void Login(string userId, string token, string? name, string? email);
    void Logout();

    /// Such as "en".
    void SetLanguage(string languageCode);

    void RegisterPushToken(string token);

    /// All questions and answers, or those by this name. The facts are for whoever helps.
    void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts);

    void ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts);

    /// One that whoever helps has sent.
    void FollowLink(string link, IReadOnlyDictionary<string, object?> facts);

    /// What was written so far, and room for more, which may have begun already.
    void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts);

    void RequestUnreadMessageCount();
}
