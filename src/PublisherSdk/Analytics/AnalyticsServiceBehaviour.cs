using System.Collections;
using Aldervane.Analytics.Api.Internal;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories;

namespace Aldervane.Analytics.Services;

/// Sends pending events periodically and when the network returns. Stores them when the game is paused or quits, since it may not come back.
public sealed class AnalyticsServiceBehaviour(
    IEngineFacade engineFacade, AnalyticsEventApi events, BatchBuilderService batchBuilder, BatchSenderService sender, AnalyticsRemoteConfig config)
    : AbstractServiceBehaviour(engineFacade)
{
    /// False postpones the periodic flush, for example while the game needs the network for itself.
    public bool AllowAutoFlush { get; set; } = true;

    public override int Priority() => 20000;

    public override void OnStart()
    {
        events.TrackStandardProperties(StandardPropertiesRepository.Current(AldervaneServiceFactory.GetService<DevicePropertiesStorage>()));
        events.TrackDeviceProperties();
        events.TrackSDKPackages();
        EngineFacade.StartRoutine(FlushAutomatically());
    }

    public override void OnPauseChanged(bool paused)
    {
        if (paused) batchBuilder.Flush(allowSend: false);
        else sender.SendBatches();
    }

    public override void OnQuit() => batchBuilder.Flush(allowSend: false);

    public void OnNetworkReachabilityChanged(Reachability reachability)
    {
        events.TrackDeviceProperty("sys.network_state", NetworkReachabilityProvider.GetNetworkState(reachability));
        if (reachability == Reachability.None) return;
        sender.SendBatches();
        batchBuilder.Flush();
    }

    IEnumerator FlushAutomatically()
    {
        while (true)
        {
            yield return Wait.RealSeconds(config.FlushTime.TotalSeconds);
            yield return Wait.Until(() => AllowAutoFlush);
            batchBuilder.FlushIfRoom();
        }
    }
}
