using Hollyrest.Backend.Content;
using SkiaSharp;
using Stage;

public sealed class EventPictureTests : StageTest
{
    [Theory, InlineData("seasons"), InlineData("fairs"), InlineData("gifts"), InlineData("offers"), InlineData("trees"), InlineData("beds")]
    public async Task Everything_about_them_has_pictures(string folder)
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 300;
        var sheet = new GardenSheet(folder, Size, columns: 6);
        foreach (var asset in Assets.All.Values.Where(asset => asset.Address.StartsWith(folder + "/")))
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
