using System.Numerics;

namespace Hollyrest;

/// A popup that rises from the lower edge and sinks back. It is as wide as a screen.
public class RisingSheet : Component, IPopupAnimation
{
    /// What the sheet is about. It may reach out of it.
    readonly Rectangle? hero;

    Vector2 risen;

    /// Its anchors and pivot where it lies below.
    (Vector2 Min, Vector2 Max, Vector2 Pivot) below;

    /// So low that nothing of it shows.
    Vector2 Sunk => risen with { Y = risen.Y - Height - ScreenFrame.AirAround(Rectangle) };

    /// From the lower edge to whatever reaches highest.
    float Height => (MathF.Max(Rectangle.WorldArea.YMax, hero?.WorldArea.YMax ?? 0) - Rectangle.WorldArea.YMin) / Object.WorldScale.Y * Object.LocalScale.Y;

    public override void OnCreate() => (risen, below) = (Rectangle.AnchoredPosition, (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot));

    /// In a wide window it stands on the right, as wide as this, and leaves the rest to what it is about.
    public float Aside { get; set; }

    public override void OnEnable() => Fit();
    public override void OnUpdate() => Fit();

    void Fit()
    {
        bool isAside = Aside > 0 && Object.Parent?.Rectangle is { } layer && layer.Width > layer.Height;
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot) = isAside ? (new(1, 0), new(1, 0), new(1 + 24 / Aside, 0)) : below;
        if (isAside) Rectangle.SizeDelta = Rectangle.SizeDelta with { X = Aside };
        else ScreenFrame.Limit(Rectangle);
    }

    public Sequence? GetOpenTween()
    {
        var motion = Motion.Settings;
        Rectangle.AnchoredPosition = Sunk;
        var opening = new Sequence().Append(Object.SlideTo(risen, motion.SheetSeconds).Ease(motion.SheetEase));
        if (hero is null) return opening;
        hero.Object.LocalScale = new(motion.HeroScale);
        return opening.Insert(motion.HeroDelay, hero.ScaleTo(1, motion.HeroSeconds).Ease(motion.HeroEase));
    }

    public Sequence? GetCloseTween() => new Sequence().Append(Object.SlideTo(Sunk, Motion.Settings.LeaveSeconds).Ease(Motion.Settings.LeaveEase));
}
