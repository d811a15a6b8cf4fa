using Hollyrest.Backend.Content;
using SkiaSharp;
using Stage;

public sealed class SeasonPictureTests : StageTest
{
    [Fact]
    public async Task Every_season_has_pictures()
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 300;
        var sheet = new ContactSheet("Seasons", Size, columns: 6);
        foreach (var asset in Assets.All.Values.Where(static asset => asset.Address.StartsWith("seasons/")))
        {
            var bundle = Bundle.OpenNow(new MemoryStream(await asset.Make()), "picture");
            using var made = (Picture)bundle.LoadNow(bundle.Names[0])!;
            using var picture = made.Resize(Size * made.Width / Math.Max(made.Width, made.Height), Size * made.Height / Math.Max(made.Width, made.Height));
            var drawn = SKBitmap.Decode(picture.ToPng());
            Assert.True(drawn.Pixels.Distinct().Count() > 100, $"{asset.Address} is empty");
            sheet.Add(asset.Address, drawn);
        }
        sheet.Save();
    }
}
