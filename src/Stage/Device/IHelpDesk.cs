namespace Stage;

/// Customer support: a FAQ, and conversations with the support staff.
public interface IHelpDesk
{
    /// The device's own support service. Null where there is none: the game then uses its own implementation.
    static IHelpDesk? Current { get; set; }

    /// Raised with the name and data of an event, such as "receivedUnreadMessageCount" with "count".
    event Action<string, IReadOnlyDictionary<string, object?>>? EventRaised;

    /// Raised when the token is no longer accepted, with a reason such as "INVALID_AUTH_TOKEN".
    event Action<string>? AuthenticationFailed;

    /// Whether Login requires a token that proves the player's identity.
    bool IsTokenRequired => false;

    /// Whether the game can find out about messages, such as how many are unread.
    bool HasMessages => true;

    /// Initialises the service; must be called first. The app id and domain identify the game's account with the service.
    void Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings);

    /// Signs the player in. The token is empty unless the service requires one; name and email are null unless the player provided them.
    void Login(string userId, string token, string? name, string? email);
    void Logout();

    /// Such as "en".
    void SetLanguage(string languageCode);

    void RegisterPushToken(string token);

    /// Shows the whole FAQ, or the entry with this id. The facts about player and device are for the support staff.
    void ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts);

    void ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts);

    /// Opens a link that the support staff sent.
    void FollowLink(string link, IReadOnlyDictionary<string, object?> facts);

    /// Shows the conversation so far and a field for a new message, which may be prefilled.
    void ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts);

    void RequestUnreadMessageCount();
}
