using System.Collections;
using Kinloft.Client.Services;
using Stage;

namespace Kinloft.Client.Config;

/// Remote configuration of the game. Settings of the last run apply until the server has sent current ones.
public static class ConfigService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ConfigService));
    static readonly Backoff pause = new(0.25, 10);

    public static Dictionary<string, string> Config { get; private set; } = [];

    /// Whether there are settings, from the last run or from the server. Also true if the server has none.
    public static bool IsLoaded { get; set; }

    /// Whether the server has responded since the start, so that the settings aren't those of the last run.
    public static bool IsCurrent { get; private set; }

    public static string PersistentConfigPath => Path.Combine(IOUtility.PersistentDataPath, "zq-config-v1.dat");

    public static void Initialize()
    {
        IsCurrent = false;
        KinloftServices.CoroutineRunner!.Run(Start());
    }

    public static string? GetConfigValue(string key) => Config.GetValueOrDefault(key);

    /// Requests the settings, and retries until the server responds.
    public static void UpdateConfig(Action? onComplete = null) => KinloftServices.CoroutineRunner!.Run(Fetch(onComplete));

    public static void HandleNewConfig(Dictionary<string, string>? config)
    {
        if (config is not null)
        {
            Config = config;
            LocalStorage.SaveObjectAsync(PersistentConfigPath, config, null, serializeInMainThread: true);
        }
        IsLoaded = IsCurrent = true;
    }

    static IEnumerator Start()
    {
        yield return Wait.Until(() => KinloftServices.IsInitialized && UserService.Instance.IsLoggedIn);

        bool isRead = false;
        LocalStorage.GetObjectAsync<Dictionary<string, string>>(PersistentConfigPath, stored =>
        {
            isRead = true;
            if (stored is null) return;
            Config = stored;
            IsLoaded = true;
        });
        yield return Wait.Until(() => isRead);
        yield return Fetch(null);
    }

    static IEnumerator Fetch(Action? onComplete)
    {
        for (int tries = 0; ; tries++)
        {
            Response<SettingGetResponse>? answer = null;
            NetworkService.QueueNetworkRequest(CommonServiceFactory.GetService<NetworkRequestFactory>().GetStandardSettings(received => answer = received));
            yield return Wait.Until(() => answer is not null);

            if (answer is { Error: null, Data: { } data })
            {
                HandleNewConfig(data.Settings);
                onComplete?.Invoke();
                yield break;
            }
            logger.Warn(answer!.Error is { } error
                ? $"ConfigService: Got error for config: {error}, will retry..."
                : "ConfigService: Got null data for config, will retry...");
            yield return Wait.RealSeconds(pause.After(tries));
        }
    }
}
