using Hollyrest.Backend.Gardens;
using SkiaSharp;
using Stage;

public sealed class NurseryTests : StageTest
{
    [Fact]
    public async Task Each_stage_of_every_plant_is_visibly_another()
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 96;
        List<string> alike = [];
        var sheet = new ContactSheet("Nursery", Size, columns: 10);
        foreach (string plant in Nursery.Collections.Values.SelectMany(static plants => plants))
        {
            SKColor[]? before = null;
            foreach (var stage in Enum.GetValues<Growth>())
            {
                var picture = SKBitmap.Decode(await ItemPictures.Take(Nursery.Make(plant, stage), Size));
                sheet.Add($"{plant} {stage}", picture);
                var pixels = picture.Pixels;
                if (before is not null && pixels.Zip(before).Count(static pair => Distance(pair.First, pair.Second) > 60) < Size * Size / 60) alike.Add($"{plant}, {stage}");
                before = pixels;
            }
        }
        sheet.Save();
        Assert.Empty(alike);

        static int Distance(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha);
    }
}
