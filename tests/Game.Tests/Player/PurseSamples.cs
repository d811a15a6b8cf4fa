using Tollmere.Transactions;

sealed class PurseSamples : Samples
{
    public PurseSamples() => Add("CurrencyBadge", new LineItem(1, 7, 48), ("much", new LineItem(1, 2, 1_234_567)));
}
