using Aldervane.Analytics.Api.Internal;

namespace Aldervane.Analytics.Performance;

/// Measures how long startup and installation take, without pauses.
public sealed class PerformanceReportServiceBehaviour(IEngineFacade engineFacade, AnalyticsEventApi events, ICorrowinPlayerPrefs playerPrefs)
    : AbstractServiceBehaviour(engineFacade)
{
    const string InstallTimeKey = "XKW.Performance.InstallTime";

    double? startupStart, installStart;
    double pausedAt, paused;
    bool isInstall;

    double Now => Loop.RealTime - paused;

    public override int Priority() => 20003;

    public override void OnPauseChanged(bool isPaused)
    {
        if (isPaused) pausedAt = Loop.RealTime;
        else paused += Loop.RealTime - pausedAt;
    }

    public void StartupComplete() => events.TrackStartupComplete();

    /// Runs once in the life of an installation, unless it is forced.
    public void StartInstallTimer(bool forceReset = false)
    {
        if (installStart is not null)
            XKWLogger.LogWarning("The Install Timer is already running.  Please call StopInstallTimer() before calling StartInstallTimer().");
        else if (playerPrefs.HasKey(InstallTimeKey) && !forceReset)
            XKWLogger.LogWarning("The Install time has already been recorded.  Please run StartInstallTimer(true) if you need to record a new install time.");
        else (installStart, isInstall) = (Now, true);
    }

    public void StopInstallTimer()
    {
        if (installStart is not { } start)
        {
            XKWLogger.LogWarning("The Install Timer is not running, please call StartInstallTimer() before calling StopInstallTimer().");
            return;
        }
        events.TrackInstallTime(Now - start);
        playerPrefs.SetInt(InstallTimeKey, 1);
        installStart = null;
    }

    public void StartStartupTimer()
    {
        if (startupStart is not null)
        {
            XKWLogger.LogWarning("The Startup Timer is already running.  Please call StopStartupTimer() before calling StartStartupTimer().");
            return;
        }
        startupStart = Now;
        events.TrackStartupTimingEvent("START", 0, isInstall);
    }

    public void StopStartupTimer()
    {
        if (startupStart is not { } start)
        {
            XKWLogger.LogWarning("The Startup Timer is not running.  Please call StartStartupTimer() before calling StopStartupTimer().");
            return;
        }
        events.TrackStartupTimingEvent("END", Now - start, isInstall);
        startupStart = null;
    }
}
