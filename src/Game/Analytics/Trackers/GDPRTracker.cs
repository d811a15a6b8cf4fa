
namespace Tollmere.Analytics;

public sealed class GDPRTracker : Tracker
{
    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnGDPRConsentShown, static _ => AnalyticsManager.EventAPI?.TrackGDPRConsentShown());
        ListenTo(AnalyticsEvent.OnGDPRConsentGiven, static _ => AnalyticsManager.EventAPI?.TrackGDPRConsentGiven());
    }
}
