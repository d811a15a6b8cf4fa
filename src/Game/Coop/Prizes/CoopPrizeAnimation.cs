using System.Numerics;

namespace Hollyrest;

/// Base class of the opening animations of the event's prize popups. A tap skips to the end.
public abstract class CoopPrizeAnimation : Component, IPopupAnimation
{
    protected const double AppearSeconds = 0.6;

    Sequence? sequence;

    public abstract Sequence? GetOpenTween();

    /// Null keeps the default closing animation.
    public Sequence? GetCloseTween() => null;

    public override void OnDisable() => TweenUtils.SafeKill(sequence);

    /// Adds the prize sound, and for the given seconds a dimmed screen with the named content above it.
    protected Sequence AddPrizeEffects(Sequence celebration, string content, double seconds)
    {
        celebration.Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectCoopGrandPrize));
        if (EffectsLayerController.Controller is { } effects)
        {
            celebration.Insert(0, () => Dim(true)).Insert(seconds, () => Dim(false));
            effects.InitializeAnimation(new EffectsLayerAnimation { Sequence = celebration }, []);

            void Dim(bool dim)
            {
                effects.Dim(this, dim);
                effects.Raise(content, dim);
            }
        }
        return sequence = celebration;
    }

    /// Fades in while sliding down to its place, from so many canvas units above it.
    protected static Sequence SlideIn(CanvasGroup part, float from = 50)
    {
        var place = part.Rectangle.AnchoredPosition;
        return new Sequence()
            .Insert(0, part.FadeTo(1, AppearSeconds))
            .Insert(0, Tweens.Run(from, 0f, AppearSeconds, above => part.Rectangle.AnchoredPosition = place + new Vector2(0, above)).Ease(Ease.OutQuad));
    }

    protected static Sequence Pop(CanvasGroup part)
    {
        part.Object.LocalScale = default;
        return new Sequence().Insert(0, part.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack)).Insert(0, part.FadeTo(1, AppearSeconds));
    }
}
