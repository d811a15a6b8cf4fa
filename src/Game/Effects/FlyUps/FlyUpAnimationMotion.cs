using System.Numerics;

namespace Hollyrest;

/// A way that the pictures of a reward take, one after the other. Distances are pixels of a tall phone, and become smaller with the window.
public abstract class FlyUpAnimationMotion : Component
{
    const float ReferenceHeight = 2778;

    public string Id { get; set; } = "";

    /// Seconds that the first one flies.
    public float Duration { get; set; } = 0.7f;

    /// Seconds over which they leave.
    public float ExitWindow { get; set; }

    /// Of the cloud that they pass through.
    public float ClusterWidth { get; set; }

    public Ease MotionCurve { get; set; } = Ease.InOutQuad;
    public Ease ScaleCurve { get; set; } = Ease.OutQuad;
    public Curve ParticleEmissionCurve { get; set; } = Curve.Parse("0 0.2, 0.5 0.5, 1 0");

    public static Vector3 Middle => new(Window.Center, 0);

    /// What lies outside begins in the middle.
    public static Vector3 InWindow(Vector3 source) => Window.Contains(source.AsVector2()) ? source : Middle;

    protected static Rect Window => CanvasManager.Instance!.Layers.Rectangle.WorldArea;
    protected static float Scale => Window.Height / ReferenceHeight;

    public abstract Sequence FullSequence(FlyUpAnimation flyUp);

    /// The trail begins at once.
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
