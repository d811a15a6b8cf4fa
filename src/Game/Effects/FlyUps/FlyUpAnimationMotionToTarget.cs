using System.Numerics;

namespace Hollyrest;

/// From the cloud into the target, wherever that is by then.
public class FlyUpAnimationMotionToTarget : FlyUpAnimationMotion
{
    /// Seconds over which they land.
    public float EntryWindow { get; set; }

    // Of the way from the source to the target.
    public float ControlClusterVerticalPosition { get; set; } = 0.4f;
    public float EntryPointVerticalPosition { get; set; } = 0.8f;

    public float FinalScale { get; set; } = 0.6f;

    /// The trail lasts so much longer than the flight.
    const double Fading = 0.1;

    public override Sequence FullSequence(FlyUpAnimation flyUp)
    {
        var sequence = new Sequence();
        for (int i = 0; i < flyUp.ClusterOffsets.Count; i++) sequence.Insert(0, Landing(flyUp, i));
        return sequence;
    }

    Sequence Landing(FlyUpAnimation flyUp, int i)
    {
        var picture = flyUp.FlyUpInstanceList[i];
        float part = (float)i / flyUp.ClusterOffsets.Count, start = ExitWindow * part, seconds = Duration + EntryWindow * part - start;
        return Leg(flyUp, i, start, seconds, seconds + Fading, () => Way(flyUp, flyUp.ClusterOffsets[i]), FinalScale).Then(() =>
        {
            flyUp.FlyUpAnimationTarget.OrNull()?.OnFlyUpHitsTarget();
            flyUp.RemovePrefab(picture);
        });
    }

    Vector3[] Way(FlyUpAnimation flyUp, Vector2 offset)
    {
        var target = flyUp.TargetPosition;
        return [target, InCluster(At(ControlClusterVerticalPosition), offset), At(EntryPointVerticalPosition)];

        Vector3 At(float share) => target with { Y = float.Lerp(flyUp.SourcePosition.Y, target.Y, share) };
    }
}
