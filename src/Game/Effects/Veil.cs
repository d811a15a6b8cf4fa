using System.Numerics;

namespace Hollyrest;

/// Dim panel that blocks taps below the effects layer. If a touch doesn't remove the dim, the close button of a popup still works.
public class Veil : Box
{
    public override bool IsHit(Vector2 point) => base.IsHit(point)
        && !(EffectsLayerController.Controller is { StaysDim: true } && IsWayOut(Vector2.Transform(point, Object.ToWorld)));

    public static bool IsWayOut(Vector2 place) => CanvasManager.Instance?.TopPopup is { } popup
        && popup.AllBelow<Button>().Any(button => HasCross(button.Object) && button.Rectangle.WorldArea.Contains(place));

    public static bool HasCross(SceneObject button) => button.AllBelow<Icon>().Any(static icon => icon.Kind == "Close");
}
