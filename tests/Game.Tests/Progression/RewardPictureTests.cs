using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public sealed class RewardPictureTests : ContentTest
{
    readonly Func<ImageLoader.AssetFormat, string, string, Package> usual = ImageLoader.Request;

    [Theory]
    [InlineData("", 600, "one")]
    [InlineData("showsHeap='true'", 600, "heap")]
    [InlineData("showsHeap='true'", 20, "few")]
    [InlineData("usesPrizeImage='true'", 600, "won")]
    public void Coins_have_the_picture_that_their_row_names_for_the_place(string place, int amount, string picture)
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Change("currencies", """
            UPDATE currencies SET image = 'one', imageChallengePrizeButton = 'won',
                images = '[{"amount": 0, "path": "few"}, {"amount": 500, "path": "heap"}]' WHERE id = 2
            """);
        Content.Currency = GameDataLoader.LoadAllFromTable<CurrencyData>("currencies", "currencies");
        var shown = Templates.Parse($"<RewardPicture {place}/>")!.Copy(canvas.Layers.Screens.Object).Get<RewardPicture>()!;
        shown.SetData(new LineItem(Table.Currency, Currency.Coins, amount));
        Assert.Equal(picture, shown.Object.Below<ImageLoader>()?.Key);
    }

    public override void Dispose()
    {
        ImageLoader.Request = usual;
        base.Dispose();
    }
}
