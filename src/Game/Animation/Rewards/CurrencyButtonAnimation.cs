using System.Numerics;
using Tollmere.Econ;

namespace Hollyrest;

/// Target of flying coins and diamonds in the header: counts up the balance while they arrive.
public class CurrencyButtonAnimation : FlyUpAnimationTarget
{
    readonly CurrencyButtonIconAnimation coinIconAnimation = null!, diamondIconAnimation = null!;

    (Sequence? Sequence, long End) coinCount, diamondCount;

    ICurrencyCounts CurrencyButton { get; set; } = null!;

    /// Duration of a count in seconds, and its number of steps.
    public float Duration { get; set; } = 1;
    /// <inheritdoc cref="Duration"/>
    public int NumberOfIncreases { get; set; } = 12;

    /// Balance that will be shown when the counts under way have ended.
    public long FinalCoinCount => FinalCountOf(coinCount, CurrencyButton.CoinCount);
    /// <inheritdoc cref="FinalCoinCount"/>
    public long FinalDiamondCount => FinalCountOf(diamondCount, CurrencyButton.DiamondCount);

    /// Whether a count is playing or scheduled, which includes coins that are still flying.
    public bool IsCountingCoins => coinCount.Sequence is { IsActive: true };
    /// <inheritdoc cref="IsCountingCoins"/>
    public bool IsCountingDiamonds => diamondCount.Sequence is { IsActive: true };

    /// The surrounding button has to be found here, because effects later move this object out of it.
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
        return sequence.Insert(sequence.Duration - CountLeadSeconds, reward.id == Currency.Coins ? CoinSequence(reward.c) : DiamondSequence(reward.c));
    }

    public Sequence CoinSequence(long increase) => new Sequence()
        .Insert(0, coinIconAnimation.FullSequence())
        .Insert(0, CoinNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectCoinsShimmer));

    public Sequence DiamondSequence(long increase) => new Sequence()
        .Insert(0, diamondIconAnimation.FullSequence())
        .Insert(0, DiamondNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectDiamondsShimmer));

    /// Counts without the icon's animation. A negative increase counts down.
    public Sequence CoinNumberSequence(long increase) => Count(ref coinCount, CurrencyButton.CoinCount, increase, value => CurrencyButton.CoinCount = value);
    /// <inheritdoc cref="CoinNumberSequence"/>
    public Sequence DiamondNumberSequence(long increase) =>
        Count(ref diamondCount, CurrencyButton.DiamondCount, increase, value => CurrencyButton.DiamondCount = value);

    static long FinalCountOf((Sequence? Sequence, long End) count, long shown) => count.Sequence is { IsActive: true } ? count.End : shown;

    /// A count that is still playing is replaced by one that includes its remaining amount.
    Sequence Count(ref (Sequence? Sequence, long End) count, long start, long increase, Action<long> show)
    {
        long end = FinalCountOf(count, start) + increase;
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
