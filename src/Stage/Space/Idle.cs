using System.Numerics;

namespace Stage;

/// Keeps an object moving about its own place, for no other reason than that it lives: a head that turns, wings, a swing, fish in their pond.
[Kept]
public sealed class Idle : Component, ILiving
{
    (Vector3 Position, Quaternion Rotation)? home;
    float ahead;

    /// How far to each side, in degrees and in metres.
    public Vector3 Turn { get; set; }
    public Vector3 Shift { get; set; }

    /// For once to and fro.
    public float Seconds { get; set; } = 3;

    /// How long it keeps still before it moves again.
    public float Rest { get; set; }

    /// For a full circle about its upright axis; 0 stays.
    public float Round { get; set; }

    public override void OnStart()
    {
        home = (Object.LocalPosition, Object.LocalRotation);
        // Two of a kind don't move in step.
        ahead = MathF.Abs(Object.Position.X * 3.7f + Object.Position.Z * 5.3f);
    }

    /// It rests where it belongs.
    public override void OnDisable()
    {
        if (home is var (position, rotation)) (Object.LocalPosition, Object.LocalRotation) = (position, rotation);
    }

    public override void OnUpdate()
    {
        var (position, rotation) = home!.Value;
        double now = Loop.Now + ahead, cycle = now % (Seconds + Rest);
        float swing = cycle < Seconds ? MathF.Sin((float)(cycle / Seconds) * MathF.Tau) : 0;
        float circle = Round == 0 ? 0 : (float)(now / Round % 1) * 360;
        Object.LocalPosition = position + Shift * swing;
        Object.LocalRotation = rotation * Angles.ToRotation(Turn * swing + new Vector3(0, circle, 0));
    }
}
