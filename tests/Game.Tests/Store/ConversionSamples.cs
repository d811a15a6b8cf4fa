using Tollmere.Econ;
using Tollmere.Transactions;

sealed class ConversionSamples : Samples
{
    public ConversionSamples()
    {
        Add("ConversionGroup", Wanting(new(Table.Currency, Currency.Coins, 25_000)), ("diamonds", Wanting(new(Table.Currency, Currency.Diamonds, 1200))));
        Add("SimpleConversionGroup", Wanting(new(Table.Currency, Currency.Coins, 12_600)));
    }

    static Transaction Wanting(LineItem cost) => new() { Costs = [cost], Rewards = [new(Table.Item, 1, 5)] };
}
