using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Coins or diamonds fly from their button into the purse.
public class StoreButtonCurrencyRewardAnimation : StoreButtonAnimation
{
    /// Until everything has landed.
    const float FlightSeconds = 4;

    readonly Rectangle currencyAnimationSource = null!;

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards) => new Sequence()
        .Append(PillClaimAnimation.AnimateCheckmarkInSequence())
        .Append(() => EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards, new Vector3(currencyAnimationSource.WorldArea.Center, 0)))
        .AppendWait(FlightSeconds).Append(PillClaimAnimation.AnimateCheckmarkOutSequence());
}
