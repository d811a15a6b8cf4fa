using System.Numerics;

namespace Hollyrest;

/// Makes an icon of a banner that the feed scrolls past: while half of it passes the title that the feed holds, it draws together
/// and moves beside that title. It grows back on the way up.
public class EndlessOfferBannerAnimation : Component
{
    const float LargeRadius = 36, SmallRadius = 26, Side = 32;

    /// From one icon to the next.
    public const float Apart = 130;

    static readonly Vector2 small = new(118, 72);

    readonly Rectangle movingPart = null!;
    readonly Box ground = null!;
    readonly Mask window = null!;

    /// The card, and what is left of it.
    readonly CanvasGroup largeView = null!, smallView = null!, shadowGroup = null!;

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
        float drawn = MathF.Min(1, (upper.Y - edge) / ((upper.Y - lower.Y) / 2));
        // The next title pushes out this one, and not the icons.
        float height = MathF.Min(feed.ToLocal(header.BesideOffers.WorldArea.Center).Y, feed.Area.YMax - FeedHeaderLayout.TitleCenter);
        var place = Vector2.Lerp((lower + upper) / 2, new(feed.Area.XMax - Side - Apart * index - small.X / 2, height), drawn);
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
