using System.Numerics;

namespace Hollyrest;

/// Turns something in space with the finger that is drawn across its picture. Left alone, it turns on by itself.
public class RotationController : Component, IPotentialDrag, IDrag
{
    /// Degrees for each pixel of a screen of the usual width.
    const float Sensitivity = 0.45f;

    const float UsualWidth = 750;

    /// How fast it follows, a second.
    const float Dampening = 5;

    const double RestsFor = 1;

    Vector2 turned;
    double touched = double.NegativeInfinity;
    bool showsUnderside;

    /// Pressed on it last.
    PointerEvent? finger;

    /// What turns, and tilts within these degrees. Whatever is new shows its face, and turns by itself.
    public SceneObject? Target
    {
        get;
        set => (field, turned, showsUnderside, touched) = (value, Vector2.Zero, false, double.NegativeInfinity);
    }

    /// So far a finger can tilt it, down and up, in degrees.
    public Vector2 Tilt { get; set; } = new(-25, 10);

    /// How far it leans while nobody tilts it.
    public float TiltOffset { get; set; }

    /// Degrees a second while nobody touches it. At 0 it comes back to show its face.
    public float AutoRotateSpeed { get; set; } = 16;

    /// A finger that goes up by so many percent of the screen shows the underside, and one that goes down the face again. At 0 there is none to see.
    public float SnapThreshold { get; set; }

    public void OnInitializePotentialDrag(PointerEvent e) => finger = e;

    bool IsHeld => finger is { IsDown: true } && finger.Dragged == Object;

    public void OnDrag(PointerEvent e)
    {
        float way = 100 * (e.Position.Y - e.PressPosition.Y) / Machine.ScreenHeight;
        if (SnapThreshold > 0 && (showsUnderside ? -way : way) > SnapThreshold) showsUnderside = !showsUnderside;
        turned += e.Delta * new Vector2(Sensitivity, -Sensitivity) * UsualWidth / Machine.ScreenWidth;
        turned.Y = Math.Clamp(turned.Y, Tilt.X, Tilt.Y);
    }

    public override void OnUpdate()
    {
        if (!Target.Exists()) return;
        if (IsHeld) touched = Loop.Now;
        else if (Loop.Now - touched > RestsFor)
        {
            if (AutoRotateSpeed > 0) turned.X += AutoRotateSpeed * Loop.Delta;
            else turned *= Math.Max(0, 1 - Dampening * Loop.Delta);
        }
        var wanted = showsUnderside ? Angles.ToRotation(new(90, 0, 0)) * Angles.ToRotation(new(0, 180, 0))
            : Angles.ToRotation(new(TiltOffset + turned.Y, 0, 0)) * Angles.ToRotation(new(0, turned.X, 0));
        Target.LocalRotation = Quaternion.Slerp(Target.LocalRotation, wanted, Math.Clamp(Loop.Delta * Dampening, 0, 1));
    }
}
