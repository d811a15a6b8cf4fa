using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Purchase animation of a bundle: its tiles pop up together, the items get their check marks one after the other, and coins and diamonds fly to the currency
/// button.
public class StoreButtonBundleRewardAnimation : StoreButtonAnimation
{
    const float CurrencyFlightSeconds = 2, PauseSeconds = 1;

    readonly Particles particles = null!;

    /// Seconds between the check marks of two tiles, reduced for bundles with many rewards.
    public float BadgeAnimationSeparation { get; set; } = 0.3f;

    StoreButtonBundle Bundle => (StoreButtonBundle)Button;

    public override void Clear()
    {
        base.Clear();
        foreach (var tile in Bundle.StoreBundleTileItems) tile.ItemRewardAnimation.Clear();
    }

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards)
    {
        var sequence = new Sequence()
            .Insert(0, static () => EventManager.Invoke(AudioEvent.OnBundlePurchase))
            .Append(PillClaimAnimation.AnimateCheckmarkInSequence());
        if (Bundle.IsTileUI)
            sequence.Append(AnimateAllTiles(static tile => tile.ShrinkSequence()))
                .Append(particles.Play)
                .Append(AnimateAllTiles(static tile => tile.PopRewardSequence()))
                .Append(Badges()).AppendWait(0.4);
        else sequence.Append(particles.Play).AppendWait(0.6);
        if (Bundle.ContainsCoins || Bundle.ContainsDiamonds)
            sequence.Append(() => FlyFromButton(rewards)).AppendWait(CurrencyFlightSeconds);
        else sequence.AppendWait(PauseSeconds);
        var leaving = Bundle.IsTileUI ? AnimateAllTiles(static tile => tile.FadeAwayBadge()) : new();
        return sequence.Append(IsSoldOut ? leaving : leaving.Insert(0, PillClaimAnimation.AnimateCheckmarkOutSequence()));
    }

    void FlyFromButton(IReadOnlyList<LineItem> rewards) =>
        EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards, new Vector3(Button.RectTransform.WorldArea.Center, 0));

    Sequence AnimateAllTiles(Func<BundleTileItemRewardAnimation, Sequence> animate)
    {
        var sequence = new Sequence();
        foreach (var tile in Bundle.StoreBundleTileItems) sequence.Insert(0, animate(tile.ItemRewardAnimation));
        return sequence;
    }

    Sequence Badges()
    {
        float separation = BadgeAnimationSeparation * (1 - 0.6f * Bundle.RewardsCount / StoreButtonBundle.MaxUITiles), at = 0;
        var sequence = new Sequence();
        foreach (var tile in Bundle.StoreBundleTileItems.Where(static tile => !tile.IsCurrency || tile.IsTrees))
        {
            sequence.Insert(at, tile.ItemRewardAnimation.PopBadge());
            at += separation;
        }
        return sequence;
    }
}
