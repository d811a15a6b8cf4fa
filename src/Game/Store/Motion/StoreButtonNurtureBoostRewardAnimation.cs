using Tollmere.Transactions;

namespace Hollyrest;

/// Purchase animation of a boost: the badge counts up to the number that the player owns.
public class StoreButtonNurtureBoostRewardAnimation : StoreButtonAnimation
{
    const double CountDelay = 0.9;

    readonly BasicScaleAnimation bounceAnim = null!;
    readonly TextRolloverAnimation rolloverAnim = null!;

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards) =>
        base.OnSuccessfulPurchaseSequence(rewards).Insert(CountDelay, () =>
        {
            bounceAnim.Play();
            rolloverAnim.PlayTextRollover($"{((StoreButtonNurtureBoost)Button).Held}");
            EventManager.Invoke(AudioEvent.OnCollectNurtureBoost);
        });
}
