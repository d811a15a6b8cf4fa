using System.Numerics;
using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Draws rewards on their way, every tenth of a second, into artifacts/rewards beside the test program: for looking through.
public class FlyUpPicturesTests : GameTest
{
    const int Columns = 10, Rows = 4, Width = 187, Height = 406;

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "rewards");

    public FlyUpPicturesTests()
    {
        Samples.FillAllManagers();
        Templates.Create("StylesScreen", canvas.Layers.Screens.Object);
        Templates.Parse("""
            <Object>
              <UserLevelButton target="UserLevelButton" anchor="top left" margin="32 100 0 0"/>
              <CurrencyButton target="currencyButton" raised="CurrencyButton" anchor="top right" margin="0 100 32 0"/>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(2);
    }

    public static TheoryData<string, int, int, int> Rewards => new()
    {
        { "coins", Currency.Coins, 850, 90 }, { "diamonds", Currency.Diamonds, 5, 375 }, { "experience", Currency.StoreXP, 120, 700 }, { "water", Currency.Water, 6, 740 },
    };

    [Theory]
    [MemberData(nameof(Rewards))]
    public void What_flies_stays_in_the_window(string name, int currency, int count, int x)
    {
        var flyUp = new FlyUpAnimation(new LineItem(Table.Currency, currency, count), new Vector3(x, 300, 0));
        flyUp.SourceAnimation();
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
        for (int i = 0; i < Columns * Rows; i++)
        {
            using var picture = canvas.Layers.Canvas.ToImage(Width, Height, Color.White);
            surface.Canvas.DrawImage(picture, i % Columns * Width, i / Columns * Height, SKSamplingOptions.Default);
            Frames(6);
            Assert.All(flyUp.FlyUpInstanceList, static one => Assert.InRange(one.Position.X, 0, 750));
            Assert.All(flyUp.FlyUpInstanceList, static one => Assert.InRange(one.Position.Y, 0, 1624));
        }
        Directory.CreateDirectory(folder);
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), png.ToArray());
    }
}
