namespace Corrowin.CustomerSupport.Services;

/// Stands in where no package brings a help desk.
public sealed class StubCustomerSupportService : ICustomerSupportService
{
    public event Action<string>? OnPageRequested { add { } remove { } }
    public string? PushOrigin => null;

    public void SetOnAuthTokenRequested(Action<string, Action<string?>> handler) { }
    public void Login(string userId) { }
    public void LogOut() { }
    public void ShowHelp() { }
    public void StartSupportConversation(string? initialMessage = null) { }
    public int GetPendingNotificationsCount(Action<int>? callback = null) => -1;
    public void SetLanguage(string languageCode) { }
    public void RegisterPushToken(string token) { }
    public void AddCustomMetadata(string key, string value) { }
    public void RemoveCustomMetadata(string key) { }
    public void AddCustomField(string fieldName, string fieldType, string fieldValue) { }
    public void OnApplicationQuit() { }
}
