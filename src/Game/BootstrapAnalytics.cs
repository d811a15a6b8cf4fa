using System.Diagnostics;
using Aldervane.Analytics;
using Aldervane.Analytics.Performance;

namespace Hollyrest;

/// Measures how long the game takes to start, and reports the very first start as an installation, too.
public class BootstrapAnalytics : Component
{
    readonly Stopwatch bootTimer = new();

    static PerformanceReportServiceBehaviour? PerformanceAPI => AnalyticsPackage.AnalyticsPerformanceApi;

    public override void OnStart()
    {
        this.Listen(AnalyticsEvent.OnStartupComplete, OnStartupComplete);
        this.Listen(EngineEvent.Restart, bootTimer.Reset);
        PerformanceAPI?.StartStartupTimer();
        bootTimer.Start();
        if (LocalStorage.IsFirstPlay()) PerformanceAPI?.StartInstallTimer();
    }

    /// Only the first start of the process is measured. A restart of the game resets the timer, even if that start hasn't finished.
    void OnStartupComplete()
    {
        if (!bootTimer.IsRunning) return;
        bootTimer.Stop();
        if (LocalStorage.IsFirstPlay())
        {
            PerformanceAPI?.StopInstallTimer();
            LocalStorage.SetInstallComplete();
            EventManager.Invoke(AnalyticsEvent.OnInstall);
        }
        PerformanceAPI?.StopStartupTimer();
        PerformanceAPI?.StartupComplete();
        EventManager.Invoke(AnalyticsEvent.OnInitialBootComplete, bootTimer);
    }
}
