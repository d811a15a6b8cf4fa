using System.Numerics;

namespace Hollyrest;

/// Rotates a 3D object as the player drags across its picture. When left alone, the object rotates by itself.
public class RotationController : Component, IPotentialDrag, IDrag
{
    /// Degrees per pixel, on a screen of the usual width.
    const float Sensitivity = 0.45f;

    const float ReferenceWidth = 750;

    /// How quickly the object follows the finger, per second.
    const float Dampening = 5;

    const double AutoRotateDelay = 1;

    Vector2 dragAngles;
    double lastTouchTime = double.NegativeInfinity;
    bool showsUnderside;

    /// The pointer that last pressed the picture.
    PointerEvent? finger;

    /// The object to rotate. A new object starts with its front, and rotates by itself.
    public SceneObject? Target
    {
        get;
        set => (field, dragAngles, showsUnderside, lastTouchTime) = (value, Vector2.Zero, false, double.NegativeInfinity);
    }

    /// Lowest and highest angle to which a finger can tilt the object, in degrees.
    public Vector2 TiltRange { get; set; } = new(-25, 10);

    /// Tilt of the object before a finger changes it, in degrees.
    public float TiltOffset { get; set; }

    /// Degrees per second while nobody touches the object. At 0, the object returns to its front instead.
    public float AutoRotateSpeed { get; set; } = 16;

    /// How far a finger moves up to show the underside, and down to show the front again, in percent of the screen's height. At 0, the underside can't be
    /// shown.
    public float SnapThreshold { get; set; }

    public void OnInitializePotentialDrag(PointerEvent e) => finger = e;

    bool IsHeld => finger is { IsDown: true } && finger.Dragged == Object;

    public void OnDrag(PointerEvent e)
    {
        float way = 100 * (e.Position.Y - e.PressPosition.Y) / Machine.ScreenHeight;
        if (SnapThreshold > 0 && (showsUnderside ? -way : way) > SnapThreshold) showsUnderside = !showsUnderside;
        dragAngles += e.Delta * new Vector2(Sensitivity, -Sensitivity) * ReferenceWidth / Machine.ScreenWidth;
        dragAngles.Y = Math.Clamp(dragAngles.Y, TiltRange.X, TiltRange.Y);
    }

    public override void OnUpdate()
    {
        if (!Target.Exists()) return;
        if (IsHeld) lastTouchTime = Loop.Now;
        else if (Loop.Now - lastTouchTime > AutoRotateDelay)
        {
            if (AutoRotateSpeed > 0) dragAngles.X += AutoRotateSpeed * Loop.Delta;
            else dragAngles *= Math.Max(0, 1 - Dampening * Loop.Delta);
        }
        var wanted = showsUnderside ? Angles.ToRotation(new(90, 0, 0)) * Angles.ToRotation(new(0, 180, 0))
            : Angles.ToRotation(new(TiltOffset + dragAngles.Y, 0, 0)) * Angles.ToRotation(new(0, dragAngles.X, 0));
        Target.LocalRotation = Quaternion.Slerp(Target.LocalRotation, wanted, Math.Clamp(Loop.Delta * Dampening, 0, 1));
    }
}
