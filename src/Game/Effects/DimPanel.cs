using System.Numerics;

namespace Hollyrest;

/// Dim panel that blocks taps below the effects layer. If a touch doesn't remove the dim, the close button of a popup still works.
public class DimPanel : Box
{
    public override bool IsHit(Vector2 point) => base.IsHit(point)
        && !(EffectsLayerController.Controller is { IsDimPersistent: true } && IsOnCloseButton(Vector2.Transform(point, Object.ToWorld)));

    public static bool IsOnCloseButton(Vector2 place) => CanvasManager.Instance?.TopPopup is { } popup
        && popup.AllBelow<Button>().Any(button => IsCloseButton(button.Object) && button.Rectangle.WorldArea.Contains(place));

    public static bool IsCloseButton(SceneObject button) => button.AllBelow<Icon>().Any(static icon => icon.Kind == "Close");
}
