namespace Hollyrest;

/// Sticky title of a section in the feed. It can have an action for taps, such as scrolling to the section.
public class FeedHeaderLayout : Layout
{
    /// Scroll distance over which the background fades in, to hide what scrolls below the title.
    const float FadeDistance = 24;

    /// Distance of the title's centre from the header's upper edge.
    public const float TitleCenterFromTop = 56;

    protected readonly Label title = null!;
    readonly CanvasGroup ground = null!;

    protected static Container? Feed => ChallengeFeedScroller.Container.OrNull();

    /// Distance that the feed has scrolled past this title. 0 on other pages, where titles aren't sticky.
    protected float DistanceScrolledPast =>
        Feed is { } feed && feed.IsValidIndex(Index) && feed.Viewport.Object.Holds(Object) ? feed.ViewRect.Y - feed.GetRect(Index).Y : 0;

    /// Distance by which the next title has pushed this one out of view.
    float Pushed => Object.Above<ScrollView>()?.Viewport is { } view ? view.ToLocal(Rectangle.WorldArea.Center).Y + Rectangle.Height / 2 - view.Area.YMax : 0;

    /// Offers that the feed has scrolled past are shown to the right of this element.
    public virtual Rectangle OfferAlignmentTarget => title.Rectangle;

    /// Takes the text, or a HeaderData that adds an action for taps.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var header = data as HeaderData ?? new(data as string ?? "");
        title.Text = header.LabelText;
        var button = Get<Button>()!;
        (button.Pressed, button.Interactable) = (header.OnPressed, header.OnPressed is not null);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        ground.Alpha = Math.Clamp(DistanceScrolledPast / FadeDistance, 0, 1);
        title.Get<CanvasGroup>()!.Alpha = Math.Clamp(1 - Pushed / FadeDistance, 0, 1);
    }
}

public sealed record HeaderData(string LabelText, Action? OnPressed = null);
