using Tollmere.Transactions;

namespace Hollyrest;

/// Plays the sounds of claimed rewards.
public class EffectsLayerAudioController : Component
{
    public override void OnCreate() => this.Listen(AudioEvent.OnClaimCurrency, static rewards =>
    {
        foreach (var reward in rewards as IEnumerable<LineItem> ?? []) AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke();
    });
}
