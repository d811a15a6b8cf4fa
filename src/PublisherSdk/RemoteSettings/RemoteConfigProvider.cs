using System.Text.Json;
using System.Text.Json.Nodes;

namespace Aldervane.RemoteConfig;

/// Holds what the publisher's documents have set, for all packages that have settings there. What a later one doesn't speak of stays as it was.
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

    /// The processor gets what is known at once, and again with every later document.
    public void AddRemoteConfigProcessor(IRemoteConfigProcessor processor)
    {
        processors.Add(processor);
        Process(processor);
    }

    internal void RemoteConfigLoaded() => OnRemoteConfigLoaded?.Invoke();

    /// Fails as a JsonException when it is none, and as an IOException when it can't be kept.
    internal void Take(string newDocument)
    {
        var news = Parse(newDocument);
        var all = JsonObject.Create(document)!;
        foreach (string[] path in processors.SelectMany(one => one.Passing(news)).ToList())
            (path[..^1].Aggregate((JsonNode?)all, static (inside, name) => (inside as JsonObject)?[name]) as JsonObject)?.Remove(path[^1]);
        Add(all, news);
        Set(all.ToJsonString());
    }

    internal void Forget() => Set("{}");

    void Set(string all)
    {
        document = Parse(all);
        foreach (var processor in processors) Process(processor);
        storage?.WriteAllText(File, all);
    }

    static void Add(JsonObject all, JsonElement news)
    {
        foreach (var one in news.EnumerateObject())
            if (one.Value.ValueKind == JsonValueKind.Object && all[one.Name] is JsonObject known) Add(known, one.Value);
            else if (one.Value.ValueKind != JsonValueKind.Null) all[one.Name] = JsonNode.Parse(one.Value.GetRawText());
    }

    static JsonElement Parse(string text) =>
        JsonElement.Parse(text, new() { AllowDuplicateProperties = false }) is { ValueKind: JsonValueKind.Object } root
            ? root : throw new JsonException("It has no sections.");

    void Process(IRemoteConfigProcessor processor)
    {
        try { processor.ProcessRemoteConfig(document); }
        catch (Exception exception) { XKWLogger.LogException(exception, processor.GetType().Name); }
    }
}
