using System.Numerics;

namespace Hollyrest;

/// Bottom sheet: slides a popup up from the lower edge and back. The popup is as wide as a screen.
public class RisingSheet : Component, IPopupAnimation
{
    /// Hero element, which may extend beyond the sheet.
    readonly Rectangle? hero;

    Vector2 openPosition;

    /// Anchors and pivot for the usual place at the lower edge.
    (Vector2 Min, Vector2 Max, Vector2 Pivot) below;

    /// Position at which the sheet is completely below the window.
    Vector2 ClosedPosition => openPosition with { Y = openPosition.Y - Height - ScreenFrame.VerticalMargin(Rectangle) };

    /// Height including a hero element that extends above the sheet, in canvas units.
    float Height => (MathF.Max(Rectangle.WorldArea.YMax, hero?.WorldArea.YMax ?? 0) - Rectangle.WorldArea.YMin) / Object.WorldScale.Y * Object.LocalScale.Y;

    public override void OnCreate() => (openPosition, below) = (Rectangle.AnchoredPosition, (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot));

    /// Width in a landscape window, where the sheet stands on the right and leaves the rest of the screen visible. With 0, it stays in its usual place.
    public float LandscapeWidth { get; set; }

    public override void OnEnable() => Fit();
    public override void OnUpdate() => Fit();

    void Fit()
    {
        bool isAside = LandscapeWidth > 0 && Object.Parent?.Rectangle is { } layer && layer.Width > layer.Height;
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot) = isAside ? (new(1, 0), new(1, 0), new(1 + 24 / LandscapeWidth, 0)) : below;
        if (isAside) Rectangle.SizeDelta = Rectangle.SizeDelta with { X = LandscapeWidth };
        else ScreenFrame.Limit(Rectangle);
    }

    public Sequence? GetOpenTween()
    {
        var motion = Motion.Settings;
        Rectangle.AnchoredPosition = ClosedPosition;
        var opening = new Sequence().Append(Object.SlideTo(openPosition, motion.SheetSeconds).Ease(motion.SheetEase));
        if (hero is null) return opening;
        hero.Object.LocalScale = new(motion.HeroScale);
        return opening.Insert(motion.HeroDelay, hero.ScaleTo(1, motion.HeroSeconds).Ease(motion.HeroEase));
    }

    public Sequence? GetCloseTween() => new Sequence().Append(Object.SlideTo(ClosedPosition, Motion.Settings.LeaveSeconds).Ease(Motion.Settings.LeaveEase));
}
