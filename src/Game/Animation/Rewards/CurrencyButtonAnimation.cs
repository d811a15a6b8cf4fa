namespace Hollyrest;

/// Counts the header's purse up while what was earned flies in.
public class CurrencyButtonAnimation : Component
{
    readonly ICurrencyCounts currencyButton = null!;
    readonly CurrencyButtonIconAnimation coinIconAnimation = null!, diamondIconAnimation = null!;

    (Sequence? Sequence, long End) coinCount, diamondCount;

    /// Seconds and steps of a count.
    public float Duration { get; set; } = 1;
    /// <inheritdoc cref="Duration"/>
    public int NumberOfIncreases { get; set; } = 12;

    public Sequence CoinSequence(long increase) => new Sequence()
        .Insert(0, coinIconAnimation.FullSequence())
        .Insert(0, CoinNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectCoinsShimmer));

    public Sequence DiamondSequence(long increase) => new Sequence()
        .Insert(0, diamondIconAnimation.FullSequence())
        .Insert(0, DiamondNumberSequence(increase))
        .Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectDiamondsShimmer));

    /// The count alone, also downwards.
    public Sequence CoinNumberSequence(long increase) => Count(ref coinCount, currencyButton.CoinCount, increase, value => currencyButton.CoinCount = value);
    /// <inheritdoc cref="CoinNumberSequence"/>
    public Sequence DiamondNumberSequence(long increase) => Count(ref diamondCount, currencyButton.DiamondCount, increase, value => currencyButton.DiamondCount = value);

    /// A count that is still under way goes on in the new one.
    Sequence Count(ref (Sequence? Sequence, long End) count, long start, long increase, Action<long> show)
    {
        long end = (count.Sequence is { IsActive: true } ? count.End : start) + increase;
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
