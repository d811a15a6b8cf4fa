using System.Numerics;

namespace Hollyrest;

/// Makes an icon of a banner that the feed scrolls past: what is left of it below the title that the feed holds draws together,
/// and only then rises beside that title. It covers nothing on its way, wherever the feed comes to rest, and grows back on the way up.
public class EndlessOfferBannerAnimation : Component
{
    const float LargeRadius = 36, SmallRadius = 26, Side = 32;

    /// While so much more than an icon is left, it draws together.
    const float NarrowingWay = 48;

    /// From one icon to the next.
    public const float Apart = 130;

    static readonly Vector2 small = new(118, 72);

    readonly Rectangle movingPart = null!;
    readonly Box ground = null!;
    readonly Mask window = null!;

    /// The card, and what is left of it.
    readonly CanvasGroup largeView = null!, smallView = null!;

    public override void OnDisable() => Stay();

    /// The whole card, in its place.
    public void Stay()
    {
        MoveTo(Object);
        movingPart.AnchoredPosition = default;
        Show(Rectangle.Size, 0);
    }

    /// <param name="feed">The window of the list.</param>
    /// <param name="header">The title that is held there.</param>
    /// <param name="bar">Takes what has left the list, which would cut it off.</param>
    public void Follow(Rectangle feed, FeedHeaderLayout header, SceneObject bar, int index)
    {
        float edge = feed.ToLocal(new(0, header.Rectangle.WorldArea.YMin)).Y;
        var (lower, upper) = (feed.ToLocal(Rectangle.WorldArea.Position), feed.ToLocal(Rectangle.WorldArea.Position + Rectangle.WorldArea.Size));
        if (upper.Y <= edge)
        {
            Stay();
            return;
        }
        float left = edge - lower.Y, narrowing = Math.Clamp((small.Y + NarrowingWay - left) / NarrowingWay, 0, 1), rise = Math.Clamp(1 - left / small.Y, 0, 1);
        var size = new Vector2(float.Lerp(Rectangle.Width, small.X, narrowing), MathF.Max(small.Y, left));
        // The next title pushes out this one, and not the icons.
        float height = MathF.Min(feed.ToLocal(header.BesideOffers.WorldArea.Center).Y, feed.Area.YMax - FeedHeaderLayout.TitleCenter);
        var place = new Vector2(
            float.Lerp(upper.X, feed.Area.XMax - Side - Apart * index, narrowing) - size.X / 2,
            float.Lerp(edge - size.Y / 2, height, rise));
        MoveTo(bar);
        movingPart.Object.Position = Vector3.Transform(new(place, 0), feed.Object.ToWorld);
        Show(size, narrowing);
    }

    void MoveTo(SceneObject parent)
    {
        if (movingPart.Object.Parent != parent) movingPart.Object.SetParent(parent, keepWorldPlace: true);
    }

    void Show(Vector2 size, float narrowing)
    {
        movingPart.Size = size;
        ground.Radius = window.Radius = float.Lerp(LargeRadius, SmallRadius, narrowing);
        largeView.Rectangle.Size = Rectangle.Size;
        (largeView.Alpha, smallView.Alpha) = (1 - MathF.Min(2 * narrowing, 1), narrowing);
    }
}
