using Tollmere.Transactions;

namespace Hollyrest;

/// Shows on a button of the store that its thing was bought: the price becomes a check mark for a while.
public class StoreButtonAnimation : Component
{
    protected readonly PillClaimAnimation PillClaimAnimation = null!;

    Sequence? purchase;

    /// Seconds.
    public float HideCheckMarkDelay { get; set; } = 2;

    public bool IsAnimating => purchase is { IsPlaying: true };

    protected StoreButton Button => Object.Above<StoreButton>()!;
    protected bool IsSoldOut => Button.PurchasesRemaining == 0;

    public override void OnDisable() => TweenUtils.SafeKill(purchase);

    public virtual void Clear()
    {
        TweenUtils.SafeKill(purchase);
        PillClaimAnimation.Clear();
    }

    /// Whoever waits is told once, also when the button goes away meanwhile.
    public void OnSuccessfulPurchase(IReadOnlyList<LineItem> rewards, Action onComplete)
    {
        TweenUtils.SafeKill(purchase);
        purchase = OnSuccessfulPurchaseSequence(rewards).OnKill(onComplete);
    }

    protected virtual Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards)
    {
        var sequence = new Sequence().Append(PillClaimAnimation.AnimateCheckmarkInSequence()).AppendWait(HideCheckMarkDelay);
        return IsSoldOut ? sequence : sequence.Append(PillClaimAnimation.AnimateCheckmarkOutSequence());
    }
}
