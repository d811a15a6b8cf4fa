using System.Collections;
using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Downloads and caches remote settings that depend on the player. Each package registers the types that it needs, with their cache lifetime.
public sealed class DynamicRemoteConfigService
{
    const string Cache = "dynamic_remote_config_cache.json";
    const double RequestTimeoutSeconds = 5;

    static readonly JsonSerializerOptions options =
        new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    readonly IEngineFacade engineFacade;
    readonly UserIdProvider userIdProvider;
    readonly DeviceTokenProvider deviceTokenProvider;
    readonly MountPoint? storage = MountPointService.TryGetMountPointForLocalPersistentStorage("corrowin-remoteconfig");
    readonly Dictionary<string, int> registeredTypes = [];
    readonly Dictionary<string, StoredType> stored;

    /// Settings that come with the game, used for types without downloaded settings.
    readonly Dictionary<string, StoredType> defaults;
    bool isFetching;

    public DynamicRemoteConfigService(IEngineFacade engineFacade, UserIdProvider userIdProvider, DeviceTokenProvider deviceTokenProvider)
    {
        (this.engineFacade, this.userIdProvider, this.deviceTokenProvider) = (engineFacade, userIdProvider, deviceTokenProvider);
        stored = Load(() => storage?.Exists(Cache) == true ? storage.ReadAllText(Cache) : "{}");
        defaults = Load(static () => File.Exists(DefaultFile) ? File.ReadAllText(DefaultFile) : "{}");
        userIdProvider.OnUserIdChanged += _ => Fetch(ignoreCache: true);
    }

    static string DefaultFile => Path.Combine(Folders.Resources, "AldervaneConfig", "default-config.json");

    /// Raised after every fetch, even if it failed or nothing had expired.
    public event Action? OnFetchCompleted;

    public void RegisterConfigType(string configType, int cacheMinutes) => registeredTypes[configType] = cacheMinutes;

    public ConfigType GetConfigType(string configType) =>
        new((stored.GetValueOrDefault(configType) ?? defaults.GetValueOrDefault(configType))?.Properties ?? []);

    public void Forget()
    {
        stored.Clear();
        Keep();
    }

    /// Downloads the expired types, or all types with ignoreCache. Does nothing while another fetch is running.
    public void Fetch(bool ignoreCache = false)
    {
        if (!isFetching) engineFacade.StartRoutine(Retrieve(ignoreCache));
    }

    IEnumerator Retrieve(bool ignoreCache)
    {
        isFetching = true;
        try
        {
            string? userId;
            do
            {
                userId = userIdProvider.UserId;
                string[] types = [.. registeredTypes.Where(type => ignoreCache || IsExpired(type.Key, type.Value)).Select(static type => type.Key)];
                if (types.Length > 0) yield return Retrieve(types);
                ignoreCache = true;
            }
            // Race condition: if the player has changed during the request, the response belongs to the previous player, so all types are fetched again.
            while (userId != userIdProvider.UserId);
            OnFetchCompleted?.Invoke();
        }
        finally { isFetching = false; }
    }

    IEnumerator Retrieve(string[] configTypes) =>
        AldervaneWebRequest.Send("POST", $"/v1/apps/{CommonConfig.GetConfig().ApiKey}/configuration", Take, request =>
        {
            request.Headers["Authorization"] = $"Bearer {CommonConfig.GetConfig().ServiceToken}";
            request.Headers["Content-Type"] = "application/json";
            var (userId, deviceToken) = (userIdProvider.UserId ?? "", deviceTokenProvider.DeviceToken ?? "");
            request.Body = JsonSerializer.SerializeToUtf8Bytes(new { configTypes, userId, deviceToken });
        }, RequestTimeoutSeconds);

    void Take(WebRequest? answer)
    {
        // The player may have refused consent during the download.
        if (answer is null || AldervaneWebRequest.IsAllowed == false) return;
        try
        {
            if (answer.Result == WebResult.Success) Store(JsonSerializer.Deserialize<List<ConfigProperty>>(answer.Text, options) ?? []);
            else XKWLogger.LogWarning($"Response ERROR: {answer.Error}");
        }
        catch (JsonException exception) { XKWLogger.LogWarning($"Response ERROR: {exception.Message}"); }
    }

    /// Whether the cached type is missing, too old, or dated in the future because the clock was set back.
    bool IsExpired(string configType, int cacheMinutes) =>
        !stored.TryGetValue(configType, out var known)
        || Loop.UtcNow - known.Timestamp is var age && (age > TimeSpan.FromMinutes(cacheMinutes) || age < TimeSpan.Zero);

    void Store(List<ConfigProperty> properties)
    {
        foreach (var type in properties.GroupBy(static property => property.ConfigType)) stored[type.Key] = new([.. type], Loop.UtcNow);
        Keep();
    }

    void Keep()
    {
        try { storage?.WriteAllText(Cache, JsonSerializer.Serialize(stored, options)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            XKWLogger.LogWarning($"Failed to persist: {exception.Message}");
        }
    }

    static Dictionary<string, StoredType> Load(Func<string> read)
    {
        try
        {
            var types = new Dictionary<string, StoredType>();
            foreach (var (name, told) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(read(), options) ?? [])
                try { if (told.Deserialize<StoredType>(options) is { } type) types[name] = type; }
                catch (JsonException exception) { XKWLogger.LogWarning($"Could not parse stored cache entry {name}. {exception.Message}"); }
            return types;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            XKWLogger.LogWarning($"Could not parse stored cache entries. {exception.Message}");
            return [];
        }
    }

    sealed record StoredType(IReadOnlyList<ConfigProperty> Properties, DateTime Timestamp);
}
