using System.Numerics;

namespace Hollyrest;

/// Second half of a flight: the images fly from the cluster to the target, which may move meanwhile.
public class FlyUpAnimationMotionToTarget : FlyUpAnimationMotion
{
    /// Seconds in which the images land, one after the other.
    public float EntryWindow { get; set; }

    // Heights of the curve's control points as a share of the distance from the source to the target.
    public float ControlClusterVerticalPosition { get; set; } = 0.4f;
    public float EntryPointVerticalPosition { get; set; } = 0.8f;

    public float FinalScale { get; set; } = 0.6f;

    /// Seconds by which the particle trail outlasts the flight.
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
        return Leg(flyUp, i, start, seconds, seconds + Fading, () => GetPath(flyUp, flyUp.ClusterOffsets[i]), FinalScale).Then(() =>
        {
            flyUp.FlyUpAnimationTarget.OrNull()?.OnFlyUpHitsTarget();
            flyUp.RemovePrefab(picture);
        });
    }

    Vector3[] GetPath(FlyUpAnimation flyUp, Vector2 offset)
    {
        var target = flyUp.TargetPosition;
        return [target, InCluster(At(ControlClusterVerticalPosition), offset), At(EntryPointVerticalPosition)];

        Vector3 At(float share) => target with { Y = float.Lerp(flyUp.SourcePosition.Y, target.Y, share) };
    }
}
