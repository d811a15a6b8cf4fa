using System.Numerics;

namespace Hollyrest;

/// Fly-up target on the event's button: counts earned tokens as they land.
public class CoopButtonAnimation : FlyUpAnimationTarget
{
    const double CountSeconds = 0.4;

    readonly CoopCurrencyLayout currencyLayout = null!;
    readonly Particles frameParticles = null!;

    Sequence? mainSequence;

    CoopButton Button => Get<CoopButton>()!;

    public override bool IsAvailable(FlyUpAnimation flyUp) => Object.IsActive && flyUp.LineItem.IsCoopToken() && CanvasManager.Instance?.TopPopup is null;

    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) => new(currencyLayout.Rectangle.WorldArea.Center, 0);

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        var sequence = base.TargetSequence(flyUp).Insert(0, static () => EffectsLayerController.Controller?.RaiseContent("CoopButton"));
        return sequence.Insert(Math.Max(0, sequence.Duration - CountLeadSeconds), Count((int)flyUp.LineItem.c));
    }

    Sequence Count(int added)
    {
        long before = Button.TokenCount;
        var counting = new Sequence()
            .Insert(0, frameParticles.Play)
            .Insert(0, () => currencyLayout.Icon.FullSequence());
        for (int i = 0; i < added; i++)
        {
            long count = before + i + 1;
            counting.Insert(CountSeconds * i / added, () => Show(count));
        }
        return mainSequence = counting.Append(() => Show(before + added));
    }

    /// Capped, as the button may have counted the tokens before their flight began.
    void Show(long count) => Button.TokenCount = Math.Min(count, CoopManager.CurrentCoopTokens);

    public override void OnDisable() => TweenUtils.SafeKill(mainSequence);
}
