using Hollyrest;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class PlayerSamples : Samples
{
    protected override void FillManagers()
    {
        var player = Engine.Add<UserManager>().UserData;
        player.Profile = new ProfileData { Name = "Marigold", PlayerXpState = new PlayerXpDto { Level = 12 }, StarScore = 4.3 }.SetUserPicture("marigold");
        player.Inventory = new();
        foreach (var (currency, count) in new[] { (Currency.Diamonds, 385), (Currency.Coins, 12450), (Currency.Water, 48) })
            player.Inventory.Set(new LineItem(Table.Currency, currency, count));
    }
}
