using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Purchase animation of a currency pack: the coins or diamonds fly to the currency button.
public class StoreButtonCurrencyRewardAnimation : StoreButtonAnimation
{
    const float FlightSeconds = 4;

    readonly Rectangle currencyAnimationSource = null!;

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards) => new Sequence()
        .Append(PillClaimAnimation.AnimateCheckmarkInSequence())
        .Append(() => EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards, new Vector3(currencyAnimationSource.WorldArea.Center, 0)))
        .AppendWait(FlightSeconds).Append(PillClaimAnimation.AnimateCheckmarkOutSequence());
}
