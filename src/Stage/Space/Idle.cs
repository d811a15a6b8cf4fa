using System.Numerics;

namespace Stage;

/// Idle animation: moves an object to and fro around its resting place, such as a turning head, wings, a swing or fish in a pond.
[KeptInCopies]
public sealed class Idle : Component, IIdleMotion
{
    (Vector3 Position, Quaternion Rotation)? restingPose;
    float phaseOffset;

    /// How far to each side, in degrees and in metres.
    public Vector3 Turn { get; set; }
    public Vector3 Shift { get; set; }

    /// Duration of one movement to and fro.
    public float Seconds { get; set; } = 3;

    /// Seconds without movement in between.
    public float Rest { get; set; }

    /// Seconds for a full turn about the vertical axis, or 0 for none.
    public float Round { get; set; }

    public override void OnStart()
    {
        restingPose = (Object.LocalPosition, Object.LocalRotation);
        // Phase offset, so that two objects of a kind don't move in step.
        phaseOffset = MathF.Abs(Object.Position.X * 3.7f + Object.Position.Z * 5.3f);
    }

    public override void OnDisable()
    {
        if (restingPose is var (position, rotation)) (Object.LocalPosition, Object.LocalRotation) = (position, rotation);
    }

    public override void OnUpdate()
    {
        var (position, rotation) = restingPose!.Value;
        double now = Loop.Now + phaseOffset, cycle = now % (Seconds + Rest);
        float swing = cycle < Seconds ? MathF.Sin((float)(cycle / Seconds) * MathF.Tau) : 0;
        float circle = Round == 0 ? 0 : (float)(now / Round % 1) * 360;
        Object.LocalPosition = position + Shift * swing;
        Object.LocalRotation = rotation * Angles.ToRotation(Turn * swing + new Vector3(0, circle, 0));
    }
}
