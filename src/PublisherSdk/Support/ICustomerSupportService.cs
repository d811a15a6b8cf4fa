namespace Corrowin.CustomerSupport.Services;

/// A help desk as the game speaks to it. The package that brings one registers it before <see cref="CustomerSupportPackage"/> starts.
public interface ICustomerSupportService
{
    /// Where the desk is a page, the game opens it.
    event Action<string>? OnPageRequested;

    /// What the desk's own messages name as their origin.
    string? PushOrigin { get; }

    /// Hears for which player a token is wanted, and answers with null when there is none to be had.
    void SetOnAuthTokenRequested(Action<string, Action<string?>> handler);

    void Login(string userId);
    void LogOut();
    void ShowHelp();
    void StartSupportConversation(string? initialMessage = null);

    /// What was known last. The callback hears how many there are now.
    int GetPendingNotificationsCount(Action<int>? callback = null);

    void SetLanguage(string languageCode);
    void RegisterPushToken(string token);
    void AddCustomMetadata(string key, string value);
    void RemoveCustomMetadata(string key);

    /// Of type "sl", a line, or "b", true or false.
    void AddCustomField(string fieldName, string fieldType, string fieldValue);

    void OnApplicationQuit();
}
