namespace Aldervane.Analytics.Providers;

/// Tells this installation from all others, whoever plays on it.
public sealed class ClientIdProvider
{
    const string ClientGeneratedKey = "Aldervane.Analytics.ClientGeneratedKey";

    public ClientIdProvider(IIdGenerator idGenerator, ICorrowinPlayerPrefs playerPrefs) =>
        playerPrefs.SetString(ClientGeneratedKey, ClientId = playerPrefs.GetString(ClientGeneratedKey, null) ?? idGenerator.GetUniqueId());

    public string ClientId { get; }
}
