using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Analytics record of a screen or popup that is shown, or of a tap in it.
public sealed record UIAnalyticsData
{
    public string? ScreenId { get; set; }
    public string? ScreenName { get; set; }
    public UIScreenType ScreenType { get; set; }

    /// Feature that the screen belongs to.
    public string? ScreenCategory { get; set; }
    public string? ScreenSubcategory { get; set; }

    /// Content of the screen, such as the id of a challenge.
    public string? ScreenContent { get; set; }
    public int Index { get; set; }
    public UIInteractionType InteractionType { get; set; }
    public string? InteractionObject { get; set; }
    public UIInteractionObjectCategory InteractionObjectCategory { get; set; }
    public string? FlowName { get; set; }
    public int FlowOrder { get; set; }

    public void SetScreen(string? name) => (ScreenId, ScreenName) = (name, name);
}
