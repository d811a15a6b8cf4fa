using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Claim animation of the daily gift: the reward flies to the currency button, and the row collapses.
public class StoreButtonDailyRewardAnimation : StoreButtonAnimation
{
    const float FlightSeconds = 1.5f;

    readonly Rectangle diamondAnimationSource = null!;
    readonly DailyRewardCollapseAnimation dailyRewardCollapseAnimation = null!;

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards) => new Sequence()
        .Append(PillClaimAnimation.AnimateCheckmarkInSequence())
        .Append(() => EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards, new Vector3(diamondAnimationSource.WorldArea.Center, 0)))
        .AppendWait(FlightSeconds)
        .Append(() =>
        {
            Button.SetDirty();
            PillClaimAnimation.Clear();
        })
        .Append(() => dailyRewardCollapseAnimation.Play(true)).AppendWait(dailyRewardCollapseAnimation.Duration);
}
