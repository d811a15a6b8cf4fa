
namespace Tollmere.Analytics;

public sealed class GDPRTracker : Tracker
{
    public override void Init()
    {
        Hear(AnalyticsEvent.OnGDPRConsentShown, static _ => AnalyticsManager.EventAPI?.TrackGDPRConsentShown());
        Hear(AnalyticsEvent.OnGDPRConsentGiven, static _ => AnalyticsManager.EventAPI?.TrackGDPRConsentGiven());
    }
}
