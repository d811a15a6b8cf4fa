using Tollmere.Transactions;

namespace Hollyrest;

/// Purchase animation of a store button: the price turns into a check mark for a while.
public class StoreButtonAnimation : Component
{
    protected readonly PillClaimAnimation PillClaimAnimation = null!;

    Sequence? purchase;

    /// Seconds that the check mark is shown.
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

    /// Plays the animation. onComplete is called once, even if the button is disabled before the end.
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
