using System.Numerics;

namespace Hollyrest;

/// Path on which the images of a reward fly, one after the other. Distances are pixels in a window of ReferenceHeight, and scale with the window.
public abstract class FlyUpAnimationMotion : Component
{
    const float ReferenceHeight = 2778;

    public string Id { get; set; } = "";

    /// Flight time of the first image, in seconds.
    public float Duration { get; set; } = 0.7f;

    /// Seconds in which the images start, one after the other.
    public float ExitWindow { get; set; }

    /// Width of the cluster through which the images pass.
    public float ClusterWidth { get; set; }

    public Ease MotionCurve { get; set; } = Ease.InOutQuad;
    public Ease ScaleCurve { get; set; } = Ease.OutQuad;
    public Curve ParticleEmissionCurve { get; set; } = Curve.Parse("0 0.2, 0.5 0.5, 1 0");

    public static Vector3 Middle => new(Window.Center, 0);

    /// A source outside the window is replaced by the window's middle.
    public static Vector3 GetSourceInWindow(Vector3 source) => Window.Contains(source.AsVector2()) ? source : Middle;

    protected static Rect Window => CanvasManager.Instance!.Layers.Rectangle.WorldArea;
    protected static float Scale => Window.Height / ReferenceHeight;

    public abstract Sequence FullSequence(FlyUpAnimation flyUp);

    /// Moves one image along its path after a delay, and starts its particle trail at once. Times are in seconds.
    protected Sequence Leg(FlyUpAnimation flyUp, int i, double start, double seconds, double trail, Func<IReadOnlyList<Vector3>> way, float scale)
    {
        var picture = flyUp.FlyUpInstanceList[i];
        var leg = new Sequence()
            .Insert(start, picture.MoveAlong(way, seconds).Ease(MotionCurve))
            .Insert(start, picture.ScaleTo(scale, seconds).Ease(ScaleCurve));
        var emitter = FlyUpAnimationController.Controller?.GetParticleEmitter(picture.Get<FlyUpReward>()!.ParticleEmitter);
        return leg.Insert(0, emitter?.EmissionSequence(picture, (float)trail, ParticleEmissionCurve));
    }

    protected Vector3 InCluster(Vector3 cluster, Vector2 offset) => cluster + new Vector3(offset * (ClusterWidth / 2 * Scale), 0);
}
