using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Holds the publisher's document, from the last download on, for all packages that have settings in it.
public sealed class RemoteConfigProvider
{
    const string File = "aldervane_sdk_config.json";

    readonly MountPoint? storage = MountPointService.TryGetMountPointForLocalPersistentStorage("corrowin-remoteconfig");
    readonly List<IRemoteConfigProcessor> processors = [];
    JsonElement document = JsonElement.Parse("{}");

    public RemoteConfigProvider()
    {
        try { if (storage?.Exists(File) == true) document = Parse(storage.ReadAllText(File)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException) { XKWLogger.LogException(exception); }
    }

    /// Once a start, whether there was anything new or not.
    public event Action? OnRemoteConfigLoaded;

    /// The processor gets what is known at once, and every later document.
    public void AddRemoteConfigProcessor(IRemoteConfigProcessor processor)
    {
        processors.Add(processor);
        Process(processor);
    }

    internal void RemoteConfigLoaded() => OnRemoteConfigLoaded?.Invoke();

    /// Fails as a JsonException when it is none, and as an IOException when it can't be kept.
    internal void Take(string newDocument)
    {
        document = Parse(newDocument);
        foreach (var processor in processors) Process(processor);
        storage?.WriteAllText(File, newDocument);
    }

    static JsonElement Parse(string text) =>
        JsonElement.Parse(text) is { ValueKind: JsonValueKind.Object } root ? root : throw new JsonException("It has no sections.");

    void Process(IRemoteConfigProcessor processor)
    {
        try { processor.ProcessRemoteConfig(document); }
        catch (Exception exception) { XKWLogger.LogException(exception, processor.GetType().Name); }
    }
}
