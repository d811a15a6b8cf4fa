using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Core.Api.Internal;
using Corrowin.Ads.Max;
using Platform = Kinloft.Common.Platform;

/// Base class of tests with a fake native side that records the calls it receives.
public abstract class AdBridgeTest : SdkTest
{
    protected NativeSide Native { get; } = new();
    protected IEventsListenerProvider Listeners { get; } = new EventsListenerProvider();
    protected AdsPrivacyFlagsService Privacy { get; }

    protected AdBridgeTest()
    {
        INativeCode.Current = Native;
        Folders.Resources = Directory.CreateDirectory(Path.Combine(Folders.Data, "resources")).FullName;
        CorrowinSdk.Start();
        Privacy = new(AldervaneServiceFactory.GetService<ConsentApi>());
        var dispatcher = new AdsEventsDispatcher();
        Listeners.SetEventsListenerFactory(ProviderType.MAX, new MaxEventsListenerFactory(Platform.Android, dispatcher));
        Listeners.SetEventsListenerFactory(ProviderType.NIMBUS, new NimbusEventsListenerFactory(Platform.Android, dispatcher));
        Listeners.SetEventsListenerFactory(ProviderType.TAPJOY, new TapjoyEventsListenerFactory(Platform.Android, dispatcher));
        Listeners.SetEventsListenerFactory(ProviderType.SOOMLA, new SoomlaEventsListenerFactory(Platform.Android, dispatcher));
    }

    protected sealed class NativeSide : INativeCode
    {
        readonly List<string> calls = [];

        /// Return values by method name. All other methods return null, as if they didn't exist.
        public Dictionary<string, object> Answers { get; } = [];

        public object? Call(string className, string method, params object?[] arguments)
        {
            calls.Add($"{className.Split('.')[^1]}.{method}({string.Join(", ", arguments.Select(Write))})");
            return Answers.GetValueOrDefault(method) is Exception failure ? throw failure : Answers.GetValueOrDefault(method);
        }

        /// Returns the calls since the last time.
        public List<string> Take()
        {
            var taken = calls.ToList();
            calls.Clear();
            return taken;
        }

        static string Write(object? argument) => argument switch
        {
            INativeListener listener => listener.InterfaceName.Split('.')[^1],
            string text => $"'{text}'",
            IFormattable number => $"{number}{(number is float ? "f" : number is double ? "d" : "")}",
            _ => $"{argument}",
        };
    }
}
