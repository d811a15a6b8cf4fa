namespace Corrowin.CustomerSupport.Services;

/// The help desk as the game uses it. The package that provides one registers it before <see cref="CustomerSupportPackage"/> starts.
public interface ICustomerSupportService
{
    /// Raised with the URL of a help desk page that the game has to open.
    event Action<string>? OnPageRequested;

    /// Value of "origin" in the push messages of the help desk.
    string? PushOrigin { get; }

    /// Sets the handler that fetches a login token for a user id. The handler answers with null if there is no token.
    void SetOnAuthTokenRequested(Action<string, Action<string?>> handler);

    void Login(string userId);
    void LogOut();
    void ShowHelp();
    void StartSupportConversation(string? initialMessage = null);

    /// The last known number of unread messages. The callback gets the current number later, and every change.
    int GetPendingNotificationsCount(Action<int>? callback = null);

    void SetLanguage(string languageCode);
    void RegisterPushToken(string token);
    void AddCustomMetadata(string key, string value);
    void RemoveCustomMetadata(string key);

    /// The field's type is "sl" for a line of text or "b" for a boolean.
    void AddCustomField(string fieldName, string fieldType, string fieldValue);

    void OnApplicationQuit();
}
