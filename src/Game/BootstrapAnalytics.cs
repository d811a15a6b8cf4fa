using System.Diagnostics;
using Aldervane.Analytics;
using Aldervane.Analytics.Performance;

namespace Hollyrest;

/// Takes the time of the process's first start of the game, and of an installation.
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

    /// A restart isn't counted, nor the start that it cuts short.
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
