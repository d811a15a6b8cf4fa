
namespace Tollmere.Analytics;

public sealed class SharingDesignTracker : Tracker
{
    public override void Init()
    {
        SharingDesignAnalyticData.CreateAnalyticsData();
        Hear(AnalyticsEvent.OnSharingDesignDesignScreen, static _ => Show(SharingDesignAnalyticData.SharingFromDesignScreen));
        Hear(AnalyticsEvent.OnSharingDesignProfileDesigns, static _ => Show(SharingDesignAnalyticData.SharingFromProfileDesigns));
        Hear(AnalyticsEvent.OnSharingDesignProfileInbox, static _ => Show(SharingDesignAnalyticData.SharingFromProfileInbox));
    }
}
