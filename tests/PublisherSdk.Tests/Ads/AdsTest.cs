using System.Collections.Concurrent;
using System.Text.Json;
using Aldervane.Ads;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Aldervane.Analytics;
using Aldervane.RuleEngine;

/// Base class of tests on a phone with fake ad networks, which load and show ads when the test says so. The test's settings take the place of those that ship
/// with the game.
public abstract class AdsTest : SdkTest
{
    /// An ad of the mediator that is worth 2 per thousand impressions.
    protected const string MaxAd =
        """{"network_placement_id":"line","creative_id":"roses","network_name":"admob","impression_revenue":"0.002","impression_precision":"exact"}""";

    protected static readonly Placement Store = new("store_rewarded", null);

    readonly Dictionary<string, List<object>> settings = [];
    readonly ConcurrentQueue<EventMetaData> events = [];

    protected AdsTest()
    {
        INativeCode.Current = Phone;
        Templates.Source = new TemplateTexts(("CommonConfig",
            """<CommonConfig apiKey="garden" services="http://127.0.0.1:1" nonMobileBundleId="garden.test"/>"""))
        { Behind = Templates.Source };
        Folders.Resources = Directory.CreateDirectory(Path.Combine(Folders.Data, "resources")).FullName;
        // Without consent, no requests are sent to the publisher.
        Preferences.Set("Corrowin.PlayerProfile.GdprConsent", 0);
        Set("AdsDemand-android", "general_config", """{"enabled":true,"apiKey":"key"}""", tags: "provider_MAX");
        Set("AdsDemand-android", "general_config", """{"enabled":true,"apiKey":"key","publisherKey":"we"}""", tags: "provider_NIMBUS");
        Set("AdsDemand-android", "general_config", """{"enabled":true,"apiKey":"key"}""", tags: "provider_TAPJOY");
        Set("AdsDemand-android", "adtype_config", """
            [{"providerType":"MAX","enabled":true,"adUnits":[{"adUnitId":"unit","bundleId":"other"}]},
            {"providerType":"NIMBUS","enabled":true,"competitionsLimit":2},
            {"providerType":"TAPJOY","enabled":true,"placementId":"offers","contentCardTag":"card"}]
            """);
    }

    protected NativeSide Phone { get; } = new();
    protected static IAdsApi Api => AdsPackage.AdsApi!;

    /// Callbacks that the game has received, in order.
    protected List<string> Told { get; } = [];

    /// Enables the bidder in the settings.
    protected void SetBidding()
    {
        Set("AdsConfig-android", "quillmarsh_enabled", "true");
        Set("AdsConfig-android", "quillmarsh_auth_token", "token");
        Set("AdsConfig-android", "quillmarsh_signature_secret", "secret");
    }

    protected void Set(string configType, string key, string value, params string[] tags)
    {
        if (!settings.TryGetValue(configType, out var properties)) settings[configType] = properties = [];
        properties.Add(new { key, value, configType, tags, id = $"{key}-{properties.Count}", version = 3 });
    }

    /// Starts the SDKs with the settings made so far, and initialises ads unless told otherwise.
    protected void Start(bool init = true)
    {
        var types = settings.ToDictionary(static type => type.Key, static type => new { properties = type.Value, timestamp = DateTime.UnixEpoch });
        AtomicFile.Write(Path.Combine(Folders.Resources, "AldervaneConfig", "default-config.json"), JsonSerializer.Serialize(types));
        CorrowinSdk.Start();
        AnalyticsPackage.EventPipelineProcessorApi!.RegisterEventProcessor(0, events.Enqueue);
        foreach (var callback in typeof(AdsCallbacks).GetProperties()) callback.SetValue(Api.Callbacks, Listen(callback.Name, callback.PropertyType));
        if (init) Api.Init(false);
        Frames(3);
    }

    Delegate Listen(string name, Type type) => type.GetGenericArguments().Length switch
    {
        0 => () => Tell(name),
        1 when type == typeof(Action<string>) => (string? said) => Tell(name, said),
        1 when type == typeof(Action<Reward>) => (Reward? reward) => Tell(name, reward?.Currency),
        1 => (ImpressionData data) => Tell(name, data.CreativeId),
        _ when type == typeof(Action<string, int>) => (string currency, int quantity) => Tell(name, currency, quantity),
        _ => (string? network, string? creative) => Tell(name, network, creative),
    };

    void Tell(string name, params object?[] said) => Told.Add(string.Join(' ', [name[2..], .. said]));

    protected string TakeTold()
    {
        string told = string.Join(", ", Told);
        Told.Clear();
        return told;
    }

    /// Analytics events about ads since the last time.
    protected List<EventMetaData> TakeEvents()
    {
        while (AldervaneServiceFactory.GetService<IBackgroundWork>() is BackgroundWork { HasWorkRemaining: true }) Thread.Yield();
        var taken = events.Where(static one => one.Name.StartsWith("sys_ad_")).ToList();
        events.Clear();
        return taken;
    }

    /// The same events as text, such as "load_requested unit": the name and, where the event has it, the value of the parameter.
    protected string TakeEvents(string key) => string.Join(", ", TakeEvents().Select(one =>
        $"{one.Name["sys_ad_".Length..]} {(one.Parameters.TryGetValue(key, out object? value) ? value : null)}".Trim()));

    protected static void Pass(double seconds) => Frames((int)Math.Ceiling(seconds * 10) + 1, 0.1);

    protected sealed class NativeSide : INativeCode
    {
        readonly Dictionary<string, INativeListener> listeners = [];

        /// Names of the methods that were called, except for queries and the registration of listeners.
        public List<string> Calls { get; } = [];

        /// Kinds and networks that have an ad, such as "RewardedMax".
        public HashSet<string> Ready { get; } = [];

        /// Methods that fail.
        public HashSet<string> Missing { get; } = [];

        /// Initialisation methods that don't end until the test reports it.
        public HashSet<string> Slow { get; } = [];

        public object? Call(string className, string method, params object?[] arguments)
        {
            string network = className.Split('.')[^1].Replace("Mediator", "");
            if (arguments is [INativeListener listener]) listeners[network + method["set".Length..^"EventsListener".Length]] = listener;
            else if (method.StartsWith("is")) return Ready.Contains(method["is".Length..].Replace("Available", "").Replace("available", ""));
            else if (!method.StartsWith("get")) Calls.Add(method);
            if (Missing.Contains(method)) return false;
            if (method.StartsWith("init") && !Slow.Contains(method)) Tell(method["init".Length..], "Mediator", "InitializationSucceeded");
            return method == "getDisplayWidth" ? Machine.ScreenWidth : method == "getDisplayHeight" ? Machine.ScreenHeight : true;
        }

        public void Tell(string network, string kind, string callback, string json = "")
        {
            bool isOfAllKinds = callback.StartsWith("Init") || callback == "UserRewarded";
            listeners[network + kind].Call($"On{(isOfAllKinds ? "" : kind == "Banner" ? "AdView" : kind)}{callback}", json);
        }

        /// Makes an ad available and reports that it has loaded.
        public void Load(string network, string kind, string json = MaxAd)
        {
            Ready.Add(kind + network);
            Tell(network, kind, "Loaded", json);
        }
    }
}
