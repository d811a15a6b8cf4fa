using System.Text.Json;
using System.Text.RegularExpressions;
using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Template component that reports a screen or popup to analytics when it is shown, or a button when it is tapped. A button uses the record of its panel,
/// unless it has a screen name of its own.
public partial class UIAnalytics : Component
{
    long sentFrame = -1;

    public UIAnalyticsData Data { get; } = new();

    /// Whether an event was sent in this frame.
    public bool IsSentThisFrame => sentFrame == Loop.Frame;

    // ---- for templates ----

    /// Set if a tracker, or the button's callback, sends an event of its own instead. A panel's record is still used for the buttons inside it.
    public bool IsReportedElsewhere { get; set; }

    public string? Screen { get => Data.ScreenName; set => Data.SetScreen(value); }
    public UIScreenType Type { get => Data.ScreenType; set => Data.ScreenType = value; }
    public string? Category { get => Data.ScreenCategory; set => Data.ScreenCategory = value; }

    /// Name of the tapped object. The name of a callback is shortened: OnWatchVideoPressed becomes "watch_video".
    public string? Tap { get => Data.InteractionObject; set => (Data.InteractionType, Data.InteractionObject) = (UIInteractionType.Tap, ToObjectName(value)); }
    public UIInteractionObjectCategory TapKind { get => Data.InteractionObjectCategory; set => Data.InteractionObjectCategory = value; }

    static string ToObjectName(string? name) =>
        Callback().Replace(name ?? "", "") is { Length: > 0 } deed ? JsonNamingPolicy.SnakeCaseLower.ConvertName(deed) : "button";

    [GeneratedRegex("^On(Pressed)?(?=[A-Z])|(Button)?(Pressed|Tapped)$")] private static partial Regex Callback();

    public override void OnCreate()
    {
        if (Object.Get<Button>() is { } button) button.Pressing += Send;
    }

    public void Send()
    {
        if (IsReportedElsewhere || Place is not { } place) return;
        sentFrame = Loop.Frame;
        EventManager.Invoke(AnalyticsEvent.TrackUI, place with
        {
            InteractionType = Data.InteractionType,
            InteractionObject = Data.InteractionObject,
            InteractionObjectCategory = Data.InteractionObjectCategory,
        });
    }

    /// Record of the nearest parent with a screen name. Objects outside of all panels, such as messages of the tutorial, use the record of the top panel.
    UIAnalyticsData? Place
    {
        get
        {
            for (var item = Object; item is not null; item = item.Parent)
                if (item.Get<UIAnalytics>() is { Data: { ScreenName: not null } named }) return named;
            return AnalyticsUtils.GetUIAnalyticsData(CanvasManager.Top) is { ScreenName: not null } top ? top : null;
        }
    }
}
