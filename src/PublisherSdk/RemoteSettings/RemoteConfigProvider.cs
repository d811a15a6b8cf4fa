using System.Text.Json;
using System.Text.Json.Nodes;

namespace Aldervane.RemoteConfig;

/// Merges the publisher's remote documents and passes the result to the packages. Settings that a later document leaves out keep their values, unless a
/// processor lets them expire.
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

    /// Raised once per start, whether a document was downloaded or not.
    public event Action? OnRemoteConfigLoaded;

    /// Adds a processor, which gets the current document immediately and again after every change.
    public void AddRemoteConfigProcessor(IRemoteConfigProcessor processor)
    {
        processors.Add(processor);
        Process(processor);
    }

    internal void RemoteConfigLoaded() => OnRemoteConfigLoaded?.Invoke();

    /// Merges a new document. Throws a JsonException if the document is invalid, and an IOException if the result can't be saved.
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
