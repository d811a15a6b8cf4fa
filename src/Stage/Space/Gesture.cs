using System.Numerics;

namespace Stage;

/// Something that an animal does now and then, called by its object's name: it leaves its rest, stays there a moment, and comes back.
[Kept]
public sealed class Gesture : Component, ILiving
{
    (Vector3 Position, Quaternion Rotation)? home;
    double begun = double.NegativeInfinity;
    bool isAway;

    /// How far, in degrees and in metres.
    public Vector3 Turn { get; set; }
    public Vector3 Shift { get; set; }

    public float Seconds { get; set; } = 2;

    /// The share of that time which it takes to get there, and again to come back.
    public float Fade { get; set; } = 0.25f;

    public bool IsPlaying => Loop.Now - begun < Seconds;

    /// What has begun ends first.
    public void Play()
    {
        if (IsActiveAndEnabled && !IsPlaying) begun = Loop.Now;
    }

    public override void OnStart() => home = (Object.LocalPosition, Object.LocalRotation);

    /// It rests where it belongs.
    public override void OnDisable()
    {
        begun = double.NegativeInfinity;
        if (isAway) Place(0);
    }

    public override void OnUpdate()
    {
        if (!IsPlaying && !isAway) return;
        float share = Math.Clamp((float)((Loop.Now - begun) / Seconds), 0, 1);
        Place((float)Ease.InOutSine.At(Math.Min(1, Math.Min(share, 1 - share) / Fade)));
    }

    void Place(float reached)
    {
        var (position, rotation) = home!.Value;
        isAway = reached > 0;
        Object.LocalPosition = position + Shift * reached;
        Object.LocalRotation = rotation * Angles.ToRotation(Turn * reached);
    }
}
