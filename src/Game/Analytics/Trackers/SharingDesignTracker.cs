
namespace Tollmere.Analytics;

public sealed class SharingDesignTracker : Tracker
{
    public override void Init()
    {
        SharingDesignAnalyticData.CreateAnalyticsData();
        ListenTo(AnalyticsEvent.OnSharingDesignDesignScreen, static _ => Show(SharingDesignAnalyticData.SharingFromDesignScreen));
        ListenTo(AnalyticsEvent.OnSharingDesignProfileDesigns, static _ => Show(SharingDesignAnalyticData.SharingFromProfileDesigns));
        ListenTo(AnalyticsEvent.OnSharingDesignProfileInbox, static _ => Show(SharingDesignAnalyticData.SharingFromProfileInbox));
    }
}
