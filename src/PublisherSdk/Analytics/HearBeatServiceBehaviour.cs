using System.Collections;
using Aldervane.Analytics.Api.Internal;
using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Performance;

/// Sends a heartbeat event every few seconds while the game is open. For a short pause, the missing ones are sent afterwards.
public sealed class HearBeatServiceBehaviour(IEngineFacade engineFacade, AnalyticsEventApi events, AnalyticsRemoteConfig config)
    : AbstractServiceBehaviour(engineFacade)
{
    Routine? heartbeat;
    DateTime pausedAt;

    public override int Priority() => 20002;

    public void StartHeartbeat()
    {
        if (config.HeartbeatPulseEnabled && heartbeat is not { IsRunning: true }) heartbeat = EngineFacade.StartRoutine(SendHeartbeats());
    }

    public override void OnPauseChanged(bool paused)
    {
        if (!config.HeartbeatPulseEnabled) return;
        if (paused)
        {
            heartbeat?.Stop();
            pausedAt = Loop.UtcNow;
            return;
        }
        var gap = Loop.UtcNow - pausedAt;
        if (gap <= config.HeartbeatBackfillThreshold)
        {
            var last = pausedAt + gap - config.HeartbeatPulseInterval;
            for (var time = pausedAt; time <= last; time += config.HeartbeatPulseInterval) events.TrackHeartbeat(time);
        }
        StartHeartbeat();
    }

    IEnumerator SendHeartbeats()
    {
        while (true)
        {
            events.TrackHeartbeat();
            yield return Wait.Seconds(config.HeartbeatPulseInterval.TotalSeconds);
        }
    }
}
