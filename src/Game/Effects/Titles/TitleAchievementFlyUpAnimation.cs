using System.Numerics;

namespace Hollyrest;

/// Shows the banner of a newly won title, which appears and flies in an arc to its destination.
public class TitleAchievementFlyUpAnimation : Component
{
    /// Smallest distance between the banner and the sides of the window.
    const float Edge = 16;

    readonly SceneObject bannerTemplate = null!, instanceContainer = null!;
    readonly RemoteParticleEmitter remoteParticleEmitter = null!;

    Pool pool = null!;

    public Ease MotionCurve { get; set; } = Ease.InOutCubic;
    public Ease ScaleCurve { get; set; } = Ease.InOutSine;
    public float ScaleTarget { get; set; } = 1;

    /// Seconds.
    public float MoveDuration { get; set; } = 1.1f;

    // Heights of the curve's control points, as a multiple of the height of the start and of the end. 1 gives a straight line.
    public float ExitPointVerticalPosition { get; set; } = 1.2f;
    public float EntryPointVerticalPosition { get; set; } = 1.2f;

    public override void OnCreate() => pool = new(Object);

    /// Flight to the profile, where the banner fades and the title below it pops.
    public Sequence FullSequence(Vector3 source, Vector3 destination)
    {
        var banner = Spawn(source);
        return new Sequence()
            .Append(banner.AppearSequence())
            .Append(Flight(banner.Object, destination).Insert(0, banner.Object.ScaleTo(ScaleTarget, MoveDuration).Ease(ScaleCurve)))
            .Append(banner.DisappearSequence())
            .Append(() => pool.Remove(banner.Object));
    }

    /// Flight to a target that receives the banner, which shrinks on the way.
    public Sequence ToTargetSequence(Vector3 source, Vector3 destination)
    {
        var banner = Spawn(source);
        float half = MoveDuration / 2;
        return new Sequence()
            .Append(banner.AppearSequence())
            .Append(Flight(banner.Object, destination)
                .Insert(0, banner.Object.ScaleTo(ScaleTarget, half).Ease(ScaleCurve))
                .Insert(half, banner.Object.ScaleTo(0, half).Ease(ScaleCurve)))
            .Append(() => pool.Remove(banner.Object));
    }

    FlyUpBannerAnimation Spawn(Vector3 source)
    {
        var banner = pool.Spawn(bannerTemplate, instanceContainer);
        var animation = banner.Get<FlyUpBannerAnimation>()!;
        // The banner is wider than the profile tab, which is next to the edge of the window.
        float half = (animation.FullWidth / 2 + Edge) * Object.WorldScale.X;
        banner.Position = source with { X = Math.Clamp(source.X, Rectangle.WorldArea.XMin + half, Rectangle.WorldArea.XMax - half) };
        animation.Clear();
        return animation;
    }

    Sequence Flight(SceneObject banner, Vector3 destination) => new Sequence()
        .Insert(0, () =>
        {
            remoteParticleEmitter.AddEmitterTransform(banner);
            remoteParticleEmitter.Play(MoveDuration);
        })
        .Insert(0, banner.MoveAlong(
            [destination, GetControlPoint(banner.Position, ExitPointVerticalPosition), GetControlPoint(destination, EntryPointVerticalPosition)],
            MoveDuration).Ease(MotionCurve));

    static Vector3 GetControlPoint(Vector3 end, float share) => end with { Y = end.Y * share };
}
