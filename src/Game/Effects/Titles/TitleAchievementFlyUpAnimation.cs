using System.Numerics;

namespace Hollyrest;

/// The banner of a title that was just won: it appears, and flies in an arc to where it belongs.
public class TitleAchievementFlyUpAnimation : Component
{
    /// Between the banner and the edge of the window.
    const float Edge = 16;

    readonly SceneObject bannerTemplate = null!, instanceContainer = null!;
    readonly RemoteParticleEmitter remoteParticleEmitter = null!;

    Pool pool = null!;

    public Ease MotionCurve { get; set; } = Ease.InOutCubic;
    public Ease ScaleCurve { get; set; } = Ease.InOutSine;
    public float ScaleTarget { get; set; } = 1;

    /// Seconds.
    public float MoveDuration { get; set; } = 1.1f;

    // How far above both ends its way bends, as a share of their height. With 1 it is straight.
    public float ExitPointVerticalPosition { get; set; } = 1.2f;
    public float EntryPointVerticalPosition { get; set; } = 1.2f;

    public override void OnCreate() => pool = new(Object);

    /// On the profile it fades, and the title below it pops.
    public Sequence FullSequence(Vector3 source, Vector3 destination)
    {
        var banner = Spawn(source);
        return new Sequence()
            .Append(banner.AppearSequence())
            .Append(Flight(banner.Object, destination).Insert(0, banner.Object.ScaleTo(ScaleTarget, MoveDuration).Ease(ScaleCurve)))
            .Append(banner.DisappearSequence())
            .Append(() => pool.Remove(banner.Object));
    }

    /// Something there takes it in.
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
        // The profile's tab is the last one, and the banner wider than that.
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
            [destination, Above(banner.Position, ExitPointVerticalPosition), Above(destination, EntryPointVerticalPosition)], MoveDuration).Ease(MotionCurve));

    static Vector3 Above(Vector3 end, float share) => end with { Y = end.Y * share };
}
