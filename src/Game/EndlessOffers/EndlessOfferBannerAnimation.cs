using System.Numerics;

namespace Hollyrest;

/// Shrinks the banner of an offer to an icon while the feed scrolls it past the sticky header. The icon stays beside the header's title, and grows back when
/// the feed scrolls up.
public class EndlessOfferBannerAnimation : Component
{
    const float LargeRadius = 36, SmallRadius = 26, Side = 32;

    /// Horizontal distance from one icon to the next.
    public const float IconDistance = 130;

    static readonly Vector2 small = new(118, 72);

    readonly Rectangle movingPart = null!;
    readonly Box ground = null!;
    readonly Mask window = null!;

    readonly CanvasGroup largeView = null!, smallView = null!, shadowGroup = null!;

    public override void OnDisable() => ShowFullBanner();

    /// Shows the whole banner, in its place in the list.
    public void ShowFullBanner()
    {
        MoveTo(Object);
        movingPart.AnchoredPosition = default;
        Show(Rectangle.Size, 0);
    }

    /// Places the banner between its row and its icon, depending on how far the feed is scrolled.
    /// <param name="feed">Viewport of the list.</param>
    /// <param name="header">The sticky header.</param>
    /// <param name="bar">Parent for banners that leave the list, which would clip them.</param>
    public void Follow(Rectangle feed, FeedHeaderLayout header, SceneObject bar, int index)
    {
        float edge = feed.ToLocal(new(0, header.Rectangle.WorldArea.YMin)).Y;
        var (lower, upper) = (feed.ToLocal(Rectangle.WorldArea.Position), feed.ToLocal(Rectangle.WorldArea.Position + Rectangle.WorldArea.Size));
        if (upper.Y <= edge)
        {
            ShowFullBanner();
            return;
        }
        float drawn = MathF.Min(1, (upper.Y - edge) / ((upper.Y - lower.Y) / 2));
        // While the next header pushes this one out, the icons stay at their height.
        float height = MathF.Min(feed.ToLocal(header.OfferAlignmentTarget.WorldArea.Center).Y, feed.Area.YMax - FeedHeaderLayout.TitleCenterFromTop);
        var place = Vector2.Lerp((lower + upper) / 2, new(feed.Area.XMax - Side - IconDistance * index - small.X / 2, height), drawn);
        MoveTo(bar);
        movingPart.Object.Position = Vector3.Transform(new(place, 0), feed.Object.ToWorld);
        Show(Vector2.Lerp(Rectangle.Size, small, drawn), drawn);
    }

    void MoveTo(SceneObject parent)
    {
        if (movingPart.Object.Parent != parent) movingPart.Object.SetParent(parent, keepWorldPlace: true);
    }

    void Show(Vector2 size, float drawn)
    {
        movingPart.Size = size;
        float round = float.Lerp(LargeRadius, SmallRadius, drawn), above = round * (1 - drawn);
        ground.Radius = window.Radius = new(above, above, round, round);
        largeView.Rectangle.Size = Rectangle.Size;
        (largeView.Alpha, smallView.Alpha) = (1 - MathF.Min(2 * drawn, 1), drawn);
        shadowGroup.Alpha = largeView.Alpha;
    }
}
