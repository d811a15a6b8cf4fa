namespace Hollyrest;

/// Animation behind a boost's picture: a large sign grows and fades in front of slowly rotating rays.
public abstract class BoostButtonAnimation : Component
{
    const float DegreesPerFrame = 0.5f;
    const double SwellSeconds = 1.5;

    readonly CanvasGroup sign = null!;
    readonly SceneObject lightRays = null!;
    readonly Ease swellEase = Ease.OutCubic;

    Sequence? mainSequence;

    protected abstract System.Numerics.Vector3 Small { get; }

    public override void OnEnable() => mainSequence = new Sequence()
        .Insert(0, () => sign.Object.LocalScale = Small)
        .Insert(0, sign.ScaleTo(1, SwellSeconds).Ease(swellEase))
        .Insert(0, sign.FadeTo(1, 1))
        .Insert(SwellSeconds, sign.FadeTo(0, SwellSeconds))
        .Repeat();

    public override void OnUpdate() => lightRays.LocalRotation *= Angles.ToRotation(new(0, 0, DegreesPerFrame));

    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        lightRays.LocalRotation = System.Numerics.Quaternion.Identity;
    }
}
