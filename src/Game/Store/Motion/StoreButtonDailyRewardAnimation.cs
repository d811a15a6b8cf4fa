using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// The day's gift flies into the purse, and its button closes up until the next one.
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
