namespace Kinloft.Client.Services;

/// Identifies this installation, even before the player has an account.
public static class ClientIdentifier
{
    internal const string ClientIdPrefsKey = "Kinloft.ClientId";
    const string IsTempUserPrefsKey = "Kinloft.IsTempUser";

    static bool isTemporaryOfflineUser;

    public static string? ClientId { get; set; }

    /// Whether the player started offline and has no account on the server yet.
    public static bool IsTemporaryOfflineUser
    {
        get => isTemporaryOfflineUser;
        set => KinloftPlayerPrefs.SetInt(IsTempUserPrefsKey, (isTemporaryOfflineUser = value) ? 1 : 0);
    }

    public static void Init()
    {
        ClientId = KinloftPlayerPrefs.GetString(ClientIdPrefsKey);
        if (string.IsNullOrEmpty(ClientId)) KinloftPlayerPrefs.SetString(ClientIdPrefsKey, ClientId = Guid.NewGuid().ToString("N"));
        isTemporaryOfflineUser = KinloftPlayerPrefs.GetInt(IsTempUserPrefsKey) == 1;
    }
}
