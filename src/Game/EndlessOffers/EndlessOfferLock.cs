using System.Numerics;

namespace Hollyrest;

/// Padlock on a locked step of an endless offer. It opens in the effects layer, above everything else, and fades out.
public class EndlessOfferLock : Component
{
    const double StraightenSeconds = 0.2, FadeDelay = 1.3, FadeSeconds = 0.5;

    static readonly Vector3 size = new(0.65f);

    readonly CanvasGroup canvasGroup = null!;
    readonly Icon padlock = null!;

    Sequence? mainSequence;

    public void Clear()
    {
        TweenUtils.SafeKill(mainSequence);
        (Object.LocalScale, Object.LocalRotation) = (size, Angles.ToRotation(new(0, 0, -17)));
        (padlock.Kind, padlock.Object.LocalScale) = ("Lock", Vector3.One);
        canvasGroup.Alpha = 1;
    }

    public Sequence UnlockSequence() => mainSequence = new Sequence()
        .Insert(0, Raise)
        .Insert(0, Object.RotateTo(Vector3.Zero, StraightenSeconds))
        .Insert(StraightenSeconds, () => padlock.Kind = "LockOpenVariant")
        .Insert(StraightenSeconds, padlock.ScaleTo(1.3f, 0.15))
        .Insert(StraightenSeconds + 0.15, padlock.ScaleTo(1, 0.3).Ease(Ease.OutBack))
        .Insert(FadeDelay, canvasGroup.FadeTo(0, FadeSeconds));

    void Raise()
    {
        Object.ActiveSelf = true;
        if (CanvasManager.Instance?.Layers.Effects.RaisedObjects is { } above) Object.SetParent(above, keepWorldPlace: true);
    }
}
