using System.Numerics;
using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Draws flying rewards every tenth of a second into artifacts/rewards beside the test program, to be checked by eye.
public class FlyUpPicturesTests : GameTest
{
    readonly SceneObject header;

    public FlyUpPicturesTests()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Samples.FillAllManagers();
        Templates.Create("StylesScreen", canvas.Layers.Screens.Object);
        header = Templates.Parse("""
            <Object>
              <UserLevelButton target="UserLevelButton" anchor="top left" margin="32 100 0 0"/>
              <CurrencyButton target="currencyButton" raised="CurrencyButton" anchor="top right" margin="0 100 32 0"/>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(2);
    }

    public static TheoryData<string, int, int, int> Rewards => new()
    {
        { "coins", Currency.Coins, 850, 90 },
        { "diamonds", Currency.Diamonds, 5, 375 },
        { "experience", Currency.StoreXP, 120, 700 },
        { "water", Currency.Water, 6, 740 },
        { "watering cans", Currency.WateringCan, 3, 375 },
        { "gift", Currency.FriendGift, 1, 375 },
        { "tokens", Currency.CoopToken1, 12, 90 },
    };

    [Theory]
    [MemberData(nameof(Rewards))]
    public void What_flies_stays_in_the_window(string name, int currency, int count, int x)
    {
        var flyUp = new FlyUpAnimation(new LineItem(Table.Currency, currency, count), new Vector3(x, 300, 0));
        flyUp.SourceAnimation();
        AnimationSheet.Take(canvas.Layers.Canvas, name, () =>
        {
            Frames(6);
            Assert.All(flyUp.FlyUpInstanceList, static one => Assert.InRange(one.Position.X, 0, 750));
            Assert.All(flyUp.FlyUpInstanceList, static one => Assert.InRange(one.Position.Y, 0, 1624));
        });
    }

    /// The effects layer shows a purse of its own as the target.
    [Fact]
    public void Without_a_header_everything_flies_as_well()
    {
        header.ActiveSelf = false;
        var flying = Rewards.Select(static reward => new LineItem(Table.Currency, reward.Data.Item2, reward.Data.Item3)).ToArray();
        EffectsLayerController.Controller!.FlyUpAnimationController.DefaultSource.PlayRewards(flying, FlyUpAnimationMotion.Middle);
        AnimationSheet.Take(canvas.Layers.Canvas, "without a header", () => Frames(6));
        Assert.All(flying, static one => Assert.Equal(0, FlyUpAnimationController.Controller!.GetCurrencyAnimatingAmount(one)));
    }
}
