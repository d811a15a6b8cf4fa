using System.Numerics;

namespace Hollyrest;

/// Spins the wheel and stops it at a given petal. The pointer leans with each petal that passes, and snaps back with a tick.
public sealed class WheelSpinAnimation : Component
{
    const float Petal = 36, HalfPetal = Petal / 2, SnapThreshold = 27, SpinSeconds = 3.4f, SnapBackSeconds = 0.3f;
    const int FullRotations = 4;

    static readonly Curve start = Curve.Parse("0 0, 0.07 -0.006, 0.3 0.36 1.9, 1 1 0.136"), snapBack = Curve.Parse("0 0 4, 0.45 1.25, 0.75 0.93, 1 1");

    /// Easing curves for the last petal, chosen at random: rolls out, hangs at the edge and tips over, or overshoots and falls back. Each starts at the speed
    /// at which the main spin ends.
    static readonly (Curve Way, float Duration)[] lastPetalCurves =
    [
        (Curve.Parse("0 0 2.9, 1 1"), 1.5f),
        (Curve.Parse("0 0 4.6, 0.3 0.46 0.15, 0.55 0.5 0.15, 1 1"), 2.4f),
        (Curve.Parse("0 0 3.1, 0.62 1.16, 1 1"), 1.6f),
    ];

    readonly Rectangle petalsPivot = null!, pointer = null!;

    Sequence? spin, back;

    public bool IsPlaying => spin is { IsPlaying: true };

    public void PlaySpinAnimation(int petal, Action onEnd)
    {
        float from = Angle(petalsPivot), way = (from % 360 + 360) % 360 + Petal * petal - Petal + 360 * FullRotations;
        var (end, duration) = lastPetalCurves[Random.Shared.Next(lastPetalCurves.Length)];
        TweenUtils.SafeKill(spin);
        spin = new Sequence()
            .Append(Tweens.Run(0f, 1f, SpinSeconds, time => Turn(petalsPivot, from - way * start.At(time))).Ease(Ease.Linear))
            .Append(Tweens.Run(0f, 1f, duration, time => Turn(petalsPivot, from - way - Petal * end.At(time))).Ease(Ease.Linear))
            .With(this);
        var animation = new EffectsLayerAnimation { Sequence = spin, OnCompleteAction = onEnd };
        if (EffectsLayerController.Controller is { } effects) effects.InitializeAnimation(animation);
        else spin.Append(onEnd);
    }

    public override void OnUpdate()
    {
        float passed = (Angle(petalsPivot) % Petal + Petal) % Petal;
        if (passed is > 1 and < SnapThreshold)
        {
            TweenUtils.SafeKill(back);
            back = null;
            Turn(pointer, passed - HalfPetal);
        }
        else if (back is null)
        {
            float from = Angle(pointer);
            back = new Sequence()
                .Append(Tweens.Run(0f, 1f, SnapBackSeconds, time => Turn(pointer, from * (1 - snapBack.At(time)))).Ease(Ease.Linear))
                .With(this);
            if (from != 0) EventManager.Invoke(AudioEvent.OnWheelSpinnerClick);
        }
    }

    public override void OnDisable()
    {
        TweenUtils.SafeKill(spin);
        TweenUtils.SafeKill(back);
        back = null;
        Turn(pointer, 0);
    }

    static float Angle(Rectangle one) => one.Object.LocalAngles.Z;
    static void Turn(Rectangle one, float degrees) => one.Object.LocalAngles = new Vector3(0, 0, degrees);
}
