namespace Aldervane.Analytics.Providers;

/// Tells this installation from all others, whoever plays on it.
public sealed class ClientIdProvider
{
    const string ClientGeneratedKey = "Aldervane.Analytics.ClientGeneratedKey";

    /// Where it may stand from earlier times. The first that is there counts.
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
