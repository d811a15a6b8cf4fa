using System.Numerics;
using Tollmere.Econ;

namespace Hollyrest;

/// Catches coins and diamonds for the header's purse, and counts it up while they fly in.
public class CurrencyButtonAnimation : FlyUpAnimationTarget
{
    readonly CurrencyButtonIconAnimation coinIconAnimation = null!, diamondIconAnimation = null!;

    (Sequence? Sequence, long End) coinCount, diamondCount;

    ICurrencyCounts CurrencyButton { get; set; } = null!;

    /// Seconds and steps of a count.
    public float Duration { get; set; } = 1;
    /// <inheritdoc cref="Duration"/>
    public int NumberOfIncreases { get; set; } = 12;

    /// What the purse will show once the counts that have begun are over.
    public long ComingCoins => ComingOf(coinCount, CurrencyButton.CoinCount);
    /// <inheritdoc cref="ComingCoins"/>
    public long ComingDiamonds => ComingOf(diamondCount, CurrencyButton.DiamondCount);

    /// Also while what is to be counted still flies.
    public bool IsCountingCoins => coinCount.Sequence is { IsActive: true };
    /// <inheritdoc cref="IsCountingCoins"/>
    public bool IsCountingDiamonds => diamondCount.Sequence is { IsActive: true };

    /// From the start: effects lift the purse out of its button.
    public override void OnCreate()
    {
        base.OnCreate();
        CurrencyButton = Object.Above<ICurrencyCounts>()!;
    }

    public override bool IsAvailable(FlyUpAnimation flyUp) => flyUp.LineItem.id is Currency.Diamonds or Currency.Coins;

    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) =>
        (flyUp.LineItem.id == Currency.Coins ? coinIconAnimation : diamondIconAnimation).Object.Position;

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        var sequence = base.TargetSequence(flyUp).Insert(0, static () => EffectsLayerController.Controller?.RaiseContent("CurrencyButton"));
        var reward = flyUp.LineItem;
        return sequence.Insert(sequence.Duration - Ahead, reward.id == Currency.Coins ? CoinSequence(reward.c) : DiamondSequence(reward.c));
    }

    public Sequence CoinSequence(long increase) => new Sequence()
        .Insert(0, coinIconAnimation.FullSequence())
        .Insert(0, CoinNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectCoinsShimmer));

    public Sequence DiamondSequence(long increase) => new Sequence()
        .Insert(0, diamondIconAnimation.FullSequence())
        .Insert(0, DiamondNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectDiamondsShimmer));

    /// The count alone, also downwards.
    public Sequence CoinNumberSequence(long increase) => Count(ref coinCount, CurrencyButton.CoinCount, increase, value => CurrencyButton.CoinCount = value);
    /// <inheritdoc cref="CoinNumberSequence"/>
    public Sequence DiamondNumberSequence(long increase) =>
        Count(ref diamondCount, CurrencyButton.DiamondCount, increase, value => CurrencyButton.DiamondCount = value);

    static long ComingOf((Sequence? Sequence, long End) count, long shown) => count.Sequence is { IsActive: true } ? count.End : shown;

    /// A count that is still under way goes on in the new one.
    Sequence Count(ref (Sequence? Sequence, long End) count, long start, long increase, Action<long> show)
    {
        long end = ComingOf(count, start) + increase;
        TweenUtils.SafeKill(count.Sequence);
        var steps = new Sequence();
        for (int i = 0; i < NumberOfIncreases; i++)
        {
            long value = start + (end - start) / NumberOfIncreases * (i + 1);
            steps.Insert(Duration / NumberOfIncreases * i, () => show(value));
        }
        count = (steps.Append(() => show(end)), end);
        return steps;
    }
}
