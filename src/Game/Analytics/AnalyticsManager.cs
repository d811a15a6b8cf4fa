using System.Collections;
using System.Globalization;
using Aldervane.Analytics;
using Aldervane.Analytics.Api.Internal;
using Aldervane.Analytics.Performance;
using Aldervane.Core;
using Kinloft.Client.Services;

namespace Tollmere.Analytics;

/// Creates the trackers that report the game's events to analytics. Must be the first manager, so that no event is missed.
public class AnalyticsManager : Component
{
    readonly List<ITracker> trackers = [];
    readonly HashSet<Type> trackerTypes = [];

    public static AnalyticsApi? API => AnalyticsPackage.AnalyticsApi;
    public static AnalyticsEventApi? EventAPI => AnalyticsPackage.AnalyticsEventApi;
    public static PerformanceReportServiceBehaviour? PerformanceAPI => AnalyticsPackage.AnalyticsPerformanceApi;

    /// Tracker that knows the context of the next purchase or reward.
    public static GTITracker? GTI => Engine.Get<AnalyticsManager>()?.trackers.OfType<GTITracker>().FirstOrDefault();

    /// Sets the player for all analytics. An unchanged id is skipped, because every change flushes the queued events.
    public static void SetUserID(int userID)
    {
        string id = userID.ToString(CultureInfo.InvariantCulture);
        if (CorePackage.CoreApi is not { } core || core.UserId == id) return;
        // Privacy: the previous player's consent has to be cleared before any service learns of the new player.
        CorePackage.ConsentApi?.ResetGdprConsent();
        core.SetProfileUserId(id);
    }

    public override void OnCreate()
    {
        Run(TrackAppOpen());
        AddListeners();
        DebugMenu.AddButton("Tests/Analytics/Flush", static () => API?.Flush());
        Loop.FocusChanged += OnFocusChanged;
    }

    public override void OnDestroy()
    {
        Loop.FocusChanged -= OnFocusChanged;
        RemoveListeners();
    }

    void OnFocusChanged(bool isFocused)
    {
        if (isFocused && GlobalData.HasUser) Run(TrackAppOpen());
    }

    static IEnumerator TrackAppOpen()
    {
        if (UserService.Instance.User is null) yield return null;
        EventAPI?.TrackAppOpen("");
    }

    void AddListeners()
    {
        AddTracker<GTITracker>();
        AddTracker<PushNotificationTracker>();
        AddTracker<LocalNotificationTracker>();
        AddTracker<UITracker>();
        AddTracker<ChallengeResultTracker>();
        AddTracker<LevelUpTracker>();
        AddTracker<VoteTracker>();
        AddTracker<ChallengeTracker>();
        AddTracker<LoadingTimesTracker>();
        AddTracker<ThumbnailLoadingTimesTracker>();
        AddTracker<PaymentTracker>();
        AddTracker<ConnectionTracker>();
        AddTracker<FirebaseTracker>();
        AddTracker<PerformanceTracker>();
        AddTracker<GDPRTracker>();
        AddTracker<LoginRewardTracker>();
        AddTracker<SeasonPassTracker>();
        AddTracker<SharingDesignTracker>();
        AddTracker<NurtureTracker>();
        AddTracker<CoopTracker>();
        AddTracker<GameSettingsTracker>();
        AddTracker<FriendsTracker>();
        AddTracker<ClubsTracker>();
    }

    public void AddTracker<T>() where T : ITracker, new()
    {
        if (trackerTypes.Contains(typeof(T)))
        {
            Output.Error($"Failed: Attempt to add duplicate tracker {typeof(T).FullName}");
            return;
        }
        var tracker = new T();
        try
        {
            tracker.Init();
            trackers.Add(tracker);
            trackerTypes.Add(typeof(T));
        }
        catch (Exception exception)
        {
            Log.LogException(exception, $"{typeof(T).Name} can't begin");
            tracker.Deinit();
        }
    }

    void RemoveListeners()
    {
        for (int i = trackers.Count - 1; i >= 0; i--) trackers[i].Deinit();
    }
}
