using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// A screen or popup that shows, or something in it that was tapped.
public sealed record UIAnalyticsData
{
    public string? ScreenId { get; set; }
    public string? ScreenName { get; set; }
    public UIScreenType ScreenType { get; set; }

    /// The feature that it belongs to.
    public string? ScreenCategory { get; set; }
    public string? ScreenSubcategory { get; set; }

    /// What it shows: a challenge's id, for example.
    public string? ScreenContent { get; set; }
    public int Index { get; set; }
    public UIInteractionType InteractionType { get; set; }
    public string? InteractionObject { get; set; }
    public UIInteractionObjectCategory InteractionObjectCategory { get; set; }
    public string? FlowName { get; set; }
    public int FlowOrder { get; set; }

    public void SetScreen(string? name) => (ScreenId, ScreenName) = (name, name);
}
