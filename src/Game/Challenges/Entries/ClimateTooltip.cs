using System.Numerics;

namespace Hollyrest;

/// Tooltip that shows a climate's name for a moment after a tap on the climate's icon.
public class ClimateTooltip : Layout<string>
{
    const float SlideDistance = 15, FadeInSeconds = 0.25f, MoveSeconds = 0.35f, VisibleSeconds = 1.5f, FadeDelay = 0.15f;

    readonly Label label = null!;

    Vector2 raised;
    Sequence? showing;

    CanvasGroup Group => Get<CanvasGroup>()!;

    public override void OnCreate()
    {
        raised = Rectangle.AnchoredPosition;
        Rest();
    }

    /// While the tooltip is visible, another tap only changes its text.
    protected override void Take(string climate)
    {
        label.Text = climate;
        if (showing is { IsActive: true }) return;
        const float Leaving = MoveSeconds + VisibleSeconds;
        showing = new Sequence().With(this)
            .Insert(0, Group.FadeTo(1, FadeInSeconds))
            .Insert(0, Object.SlideToY(raised.Y, MoveSeconds).Ease(Ease.OutBack))
            .Insert(Leaving, Object.SlideToY(raised.Y - SlideDistance, MoveSeconds).Ease(Ease.InBack))
            .Insert(Leaving + FadeDelay, Group.FadeTo(0, MoveSeconds));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(showing);
        Rest();
    }

    void Rest() => (Group.Alpha, Rectangle.AnchoredPosition) = (0, raised - new Vector2(0, SlideDistance));
}
