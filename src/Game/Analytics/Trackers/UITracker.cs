using Aldervane.Analytics.Api.Models.Events;
using static Hollyrest.UIAnalyticsEnums;
using InteractionCategory = Aldervane.Analytics.Api.Models.Events.UIInteractionObjectCategory;
using InteractionType = Aldervane.Analytics.Api.Models.Events.UIInteractionType;
using ScreenType = Aldervane.Analytics.Api.Models.Events.UIScreenType;

namespace Tollmere.Analytics;

/// Reports the screens that are shown and the buttons that are tapped, each with the previous record.
public sealed class UITracker : Tracker
{
    static readonly ScreenType[] screenTypes = [ScreenType.Popup, ScreenType.Screen];
    static readonly InteractionType[] interactionTypes =
    [
        InteractionType.Load, InteractionType.Play, InteractionType.Scroll, InteractionType.Swap, InteractionType.Tap, InteractionType.Zoom,
    ];
    static readonly InteractionCategory[] categories =
    [
        InteractionCategory.Display, InteractionCategory.Rating, InteractionCategory.Payment, InteractionCategory.Purchase,
        InteractionCategory.Settings, InteractionCategory.Gift, InteractionCategory.Social, InteractionCategory.Close,
    ];

    /// Snapshot, because views reuse their records.
    UIAnalyticsData? previous;

    public override void Init() => ListenTo(AnalyticsEvent.TrackUI, what =>
    {
        if (what is not null) Track(what as UIAnalyticsData ?? (what as UIAnalytics)?.Data);
    });

    void Track(UIAnalyticsData? current)
    {
        if (current is null or { ScreenId: null or "", ScreenName: null or "" })
        {
            Output.Error("attempt to track null UIAnalyicsData");
            return;
        }
        AnalyticsManager.EventAPI?.TrackUI(
            current.ScreenId, current.ScreenName, screenTypes[(int)current.ScreenType], current.ScreenCategory, current.ScreenSubcategory,
            interactionTypes[(int)current.InteractionType], current.InteractionObject, previous?.ScreenId, previous?.ScreenName, previous?.ScreenCategory,
            categories[(int)current.InteractionObjectCategory], current.FlowName, current.FlowOrder, current.ScreenContent);
        previous = current with { };
    }
}
