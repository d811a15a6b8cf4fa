using System.Text.Json;
using System.Text.RegularExpressions;
using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Stands in a template for what is told of its screen or popup whenever that shows, and of its button when that is tapped.
/// A button's record is the panel's, unless it has a screen of its own.
public partial class UIAnalytics : Component
{
    long toldIn = -1;

    public UIAnalyticsData Data { get; } = new();

    /// In this frame.
    public bool IsTold => toldIn == Loop.Frame;

    // ---- for templates ----

    /// Where a tracker, or what the button calls, has words of its own for it. A panel's record still names the place for what is tapped in there.
    public bool IsToldElsewhere { get; set; }

    public string? Screen { get => Data.ScreenName; set => Data.SetScreen(value); }
    public UIScreenType Type { get => Data.ScreenType; set => Data.ScreenType = value; }
    public string? Category { get => Data.ScreenCategory; set => Data.ScreenCategory = value; }

    /// The name of what it calls will do.
    public string? Tap { get => Data.InteractionObject; set => (Data.InteractionType, Data.InteractionObject) = (UIInteractionType.Tap, ToWord(value)); }
    public UIInteractionObjectCategory TapKind { get => Data.InteractionObjectCategory; set => Data.InteractionObjectCategory = value; }

    static string ToWord(string? name) =>
        Callback().Replace(name ?? "", "") is { Length: > 0 } deed ? JsonNamingPolicy.SnakeCaseLower.ConvertName(deed) : "button";

    [GeneratedRegex("^On(Pressed)?(?=[A-Z])|(Button)?(Pressed|Tapped)$")] private static partial Regex Callback();

    public override void OnCreate()
    {
        if (Object.Get<Button>() is { } button) button.Pressing += Tell;
    }

    public void Tell()
    {
        if (IsToldElsewhere || Place is not { } place) return;
        toldIn = Loop.Frame;
        EventManager.Invoke(AnalyticsEvent.TrackUI, place with
        {
            InteractionType = Data.InteractionType,
            InteractionObject = Data.InteractionObject,
            InteractionObjectCategory = Data.InteractionObjectCategory,
        });
    }

    /// The nearest that has a name. What lies outside of all panels, such as the tutorial's messages, belongs to what is on top.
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
