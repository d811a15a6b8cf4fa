using System.Numerics;

namespace Hollyrest;

/// Crops a picture while the view it belongs to scrolls past a line.
public class RawImageScrollMask : Component
{
    /// Marks the line at which the picture is cropped.
    readonly Rectangle pivot = null!;

    /// Holds the picture.
    readonly Rectangle root = null!;
    readonly Image image = null!;

    Rectangle? target;
    ScrollView? scroll;
    float height, restingY;

    /// Whether the cropped picture stays with its upper edge on the line.
    public bool TopAnchor { get; set; }

    public void Set(Rectangle target, ScrollView? scroll, float height, float localYPos)
    {
        StopListening();
        (this.target, this.scroll, this.height, restingY) = (target, scroll, height, localYPos);
        if (scroll is not null) scroll.Moved += OnValueChanged;
    }

    public void Clear()
    {
        ResetPosition();
        StopListening();
        (target, scroll) = (null, null);
    }

    public override void OnDestroy() => StopListening();

    void StopListening()
    {
        if (scroll is not null) scroll.Moved -= OnValueChanged;
    }

    public void ResetPosition()
    {
        if (target is not null) Crop(0);
    }

    public void SetLocalPosition(float y) => root.LocalPosition = root.LocalPosition with { Y = y };

    public void OnValueChanged(Vector2 position)
    {
        if (target is null || !Object.IsActive) return;
        if (target.Object.IsDestroyed) { StopListening(); return; }
        // World coordinates are screen pixels, and the picture's height is in canvas units.
        Crop(MathF.Max(0, pivot.Object.Position.Y - target.WorldCorners.UpperLeft.Y) / root.Object.WorldScale.Y);
    }

    void Crop(float hidden)
    {
        float visible = MathF.Max(0, height - hidden);
        root.Height = visible;
        SetLocalPosition(TopAnchor ? restingY - hidden : restingY);
        image.Part = new(0, 0, 1, height == 0 ? 0 : Math.Clamp(visible / height, 0, 1));
    }
}
