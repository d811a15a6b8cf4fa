using Tollmere.Transactions;

namespace Hollyrest;

/// A boost that was bought is counted with those that the player had.
public class StoreButtonNurtureBoostRewardAnimation : StoreButtonAnimation
{
    const double CountAfter = 0.9;

    readonly BasicScaleAnimation bounceAnim = null!;
    readonly TextRolloverAnimation rolloverAnim = null!;

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards) =>
        base.OnSuccessfulPurchaseSequence(rewards).Insert(CountAfter, () =>
        {
            bounceAnim.Play();
            rolloverAnim.PlayTextRollover($"{((StoreButtonNurtureBoost)Button).Held}");
            EventManager.Invoke(AudioEvent.OnCollectNurtureBoost);
        });
}
