using System.Numerics;

namespace Stage;

/// A short movement of an animal, which the game starts by the object's name: the object leaves its resting place, stays away for a moment and comes back.
[KeptInCopies]
public sealed class Gesture : Component, IIdleMotion
{
    (Vector3 Position, Quaternion Rotation)? restingPose;
    double startTime = double.NegativeInfinity;
    bool isAway;

    /// Rotation in degrees and shift in metres, at the furthest point.
    public Vector3 Turn { get; set; }
    public Vector3 Shift { get; set; }

    public float Seconds { get; set; } = 2;

    /// The share of Seconds that the way out takes, and again the way back.
    public float Fade { get; set; } = 0.25f;

    public bool IsPlaying => Loop.Now - startTime < Seconds;

    /// Starts the movement. Ignored while it is under way.
    public void Play()
    {
        if (IsActiveAndEnabled && !IsPlaying) startTime = Loop.Now;
    }

    public override void OnStart() => restingPose = (Object.LocalPosition, Object.LocalRotation);

    /// Returns the object to its resting place.
    public override void OnDisable()
    {
        startTime = double.NegativeInfinity;
        if (isAway) Place(0);
    }

    public override void OnUpdate()
    {
        if (!IsPlaying && !isAway) return;
        float share = Math.Clamp((float)((Loop.Now - startTime) / Seconds), 0, 1);
        Place((float)Ease.InOutSine.At(Math.Min(1, Math.Min(share, 1 - share) / Fade)));
    }

    void Place(float reached)
    {
        var (position, rotation) = restingPose!.Value;
        isAway = reached > 0;
        Object.LocalPosition = position + Shift * reached;
        Object.LocalRotation = rotation * Angles.ToRotation(Turn * reached);
    }
}
