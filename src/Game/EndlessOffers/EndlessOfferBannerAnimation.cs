using System.Numerics;

namespace Hollyrest;

/// Makes an icon of a banner that the feed has scrolled past. It stays beside the title that the feed holds, and grows back on the way up.
public class EndlessOfferBannerAnimation : Component
{
    const float LargeRadius = 36, SmallRadius = 26, Side = 32;

    /// From one icon to the next.
    public const float Apart = 130;

    static readonly Vector2 small = new(118, 72);

    readonly Rectangle movingPart = null!;
    readonly Box ground = null!;

    /// The card, and what is left of it.
    readonly CanvasGroup largeView = null!, smallView = null!;

    public override void OnDisable() => Stay();

    /// The whole card, in its place.
    public void Stay() => Animate(0, default, Object);

    /// <param name="feed">The window of the list.</param>
    /// <param name="header">The title that is held there.</param>
    /// <param name="bar">Takes what has left the list, which would cut it off.</param>
    public void Follow(Rectangle feed, FeedHeaderLayout header, SceneObject bar, int index)
    {
        var window = feed.Area;
        float passed = feed.ToLocal(new(0, Rectangle.WorldArea.YMax)).Y - feed.ToLocal(new(0, header.Rectangle.WorldArea.YMin)).Y;
        // The next title pushes out this one, and not the icons.
        float height = MathF.Min(feed.ToLocal(header.BesideOffers.WorldArea.Center).Y, window.YMax - FeedHeaderLayout.TitleCenter);
        var place = new Vector3(window.XMax - Side - small.X / 2 - Apart * index, height, 0);
        Animate(Math.Clamp(passed / (Rectangle.Height / 2), 0, 1), Vector3.Transform(place, feed.Object.ToWorld), bar);
    }

    void Animate(float share, Vector3 place, SceneObject bar)
    {
        var parent = share > 0 ? bar : Object;
        if (movingPart.Object.Parent != parent) movingPart.Object.SetParent(parent, keepWorldPlace: true);
        movingPart.Size = Vector2.Lerp(Rectangle.Size, small, share);
        if (share > 0) movingPart.Object.Position = Vector3.Lerp(new(Rectangle.WorldArea.Center, 0), place, share);
        else movingPart.AnchoredPosition = default;
        ground.Radius = LargeRadius + (SmallRadius - LargeRadius) * share;
        largeView.Rectangle.Size = Rectangle.Size;
        largeView.Object.LocalScale = new(movingPart.Width / MathF.Max(1, Rectangle.Width));
        (largeView.Alpha, smallView.Alpha) = (1 - MathF.Min(2 * share, 1), share);
    }
}
