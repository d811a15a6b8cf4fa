namespace Aldervane.Analytics.Providers;

/// Provides the id of this installation, which is the same for all players on the device.
public sealed class ClientIdProvider
{
    const string ClientGeneratedKey = "Aldervane.Analytics.ClientGeneratedKey";

    /// Preference keys under which any version of the game may have stored the id. The first that exists counts.
    static readonly string[] keys =
    [
        "Aldervane.Analytics.Default.ClientGeneratedKey", "Aldervane.Analytics.Web.ClientGeneratedKey",
        ClientGeneratedKey, "Aldervane.Analytics.ClientGeneratedId",
    ];

    public ClientIdProvider(IIdGenerator idGenerator, ICorrowinPlayerPrefs playerPrefs)
    {
        string? known = Array.Find(keys, playerPrefs.HasKey) is { } key ? playerPrefs.GetString(key) : null;
        playerPrefs.SetString(ClientGeneratedKey, ClientId = known ?? idGenerator.GetUniqueId());
    }

    public string ClientId { get; }
}
