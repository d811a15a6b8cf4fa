namespace Hollyrest;

/// The title of a part of the feed. While that part is in sight, it stays above what scrolls away under it. Some lead there.
public class FeedHeaderLayout : Layout
{
    /// Scrolled so far, it hides what is under it.
    const float FadeWay = 24;

    /// From its upper edge.
    public const float TitleCenter = 56;

    protected readonly Label title = null!;
    readonly CanvasGroup ground = null!;

    protected static Container? Feed => ChallengeFeedScroller.Container.OrNull();

    /// How far the feed has scrolled past its place. Other pages have such titles, too, and let them scroll away.
    protected float Passed =>
        Feed is { } feed && feed.IsValidIndex(Index) && feed.Viewport.Object.Holds(Object) ? feed.ViewRect.Y - feed.GetRect(Index).Y : 0;

    /// How far the next title has pushed it out of sight.
    float Pushed => Object.Above<ScrollView>()?.Viewport is { } view ? view.ToLocal(Rectangle.WorldArea.Center).Y + Rectangle.Height / 2 - view.Area.YMax : 0;

    /// Offers that the feed has scrolled past stand to the right of this.
    public virtual Rectangle BesideOffers => title.Rectangle;

    /// Takes a title, with or without what a press does.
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
        ground.Alpha = Math.Clamp(Passed / FadeWay, 0, 1);
        title.Get<CanvasGroup>()!.Alpha = Math.Clamp(1 - Pushed / FadeWay, 0, 1);
    }
}

public sealed record HeaderData(string LabelText, Action? OnPressed = null);
