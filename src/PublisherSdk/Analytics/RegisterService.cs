using System.Collections;
using Aldervane.Analytics.Providers;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories;
using Aldervane.Analytics.Rest;

namespace Aldervane.Analytics.Services;

/// Requests the device token from the collector, once per start and as soon as there is a network.
public sealed class RegisterService(
    IEngineFacade engineFacade, DeviceTokenProvider deviceTokenProvider, ClientIdProvider clientIdProvider, AnalyticsRemoteConfig config)
{
    bool isRegistered;
    Routine? registering;

    public void OnNetworkReachabilityChanged(Reachability reachability)
    {
        if (reachability == Reachability.None || isRegistered) return;
        registering?.Stop();
        registering = engineFacade.StartRoutine(new RetryEngine(config.RegisterRetries).RunRoutine(Register));
    }

    IEnumerator Register(Action<RoutineResult, Action?> report) =>
        CrandleCollectorRestApi.Register(StandardPropertiesRepository.Registration(clientIdProvider.ClientId), (result, deviceToken) =>
        {
            isRegistered = !string.IsNullOrEmpty(deviceToken);
            deviceTokenProvider.DeviceTokenChanged(deviceToken);
            report(result, null);
        });
}
