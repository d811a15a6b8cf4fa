using System.Numerics;

namespace Hollyrest;

/// Keeps taps from what lies below the effects. Where they don't bring the light back, the cross of a popup answers all the same.
public class Veil : Box
{
    public override bool IsHit(Vector2 point) => base.IsHit(point)
        && !(EffectsLayerController.Controller is { StaysDim: true } && IsWayOut(Vector2.Transform(point, Object.ToWorld)));

    public static bool IsWayOut(Vector2 place) => CanvasManager.Instance?.TopPopup is { } popup
        && popup.AllBelow<Button>().Any(button => HasCross(button.Object) && button.Rectangle.WorldArea.Contains(place));

    public static bool HasCross(SceneObject button) => button.AllBelow<Icon>().Any(static icon => icon.Kind == "Close");
}
