using Hollyrest.Backend.Content;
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
        var sheet = new GardenSheet("Nursery", Size, columns: 10);
        foreach (string plant in Seed.All.Select(static seed => seed.Item.Model))
        {
            SKColor[]? before = null;
            foreach (var stage in Enum.GetValues<Growth>())
            {
                var picture = SKBitmap.Decode(await ItemPictures.Take(Nursery.Make(plant, stage), Size));
                sheet.Add($"{plant} {stage}", picture);
                var pixels = picture.Pixels;
                if (before is not null && pixels.Zip(before).Count(static pair => Distance(pair.First, pair.Second) > 60) < Size * Size / 60)
                    alike.Add($"{plant}, {stage}");
                before = pixels;
            }
        }
        sheet.Save();
        Assert.Empty(alike);

        static int Distance(SKColor a, SKColor b) =>
            Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha);
    }

    [Fact]
    public async Task What_holds_seeds_and_where_they_come_from_has_pictures()
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 256;
        var sheet = new GardenSheet("Seeds", Size, columns: 5);
        foreach (var rarity in Rarity.All)
        {
            using var pack = new SKBitmap(Size, Size);
            using var canvas = new SKCanvas(pack);
            foreach (byte[] layer in (byte[][])[SeedPackPicture.DrawPaper(rarity), SeedPackPicture.DrawLand(), SeedPackPicture.DrawPrint(rarity)])
                canvas.DrawBitmap(SKBitmap.Decode(layer), new SKRect(0, 0, Size, Size), new SKSamplingOptions(SKFilterMode.Linear));
            Add(rarity.Text, pack.Copy());
        }
        foreach (var region in Region.All)
        {
            Add(region.Text, SKBitmap.Decode(await GardenPictures.Take(region.Habitat, filled: false, 512, 512)));
            Add(region.Text + " backdrop", SKBitmap.Decode(SeedPackPicture.DrawBackdrop(region)));
            Add(region.Text + " pack",
                SKBitmap.Decode(SeedPackPicture.Draw(region, await ItemPictures.Take(Models.Make(region.Seeds.First().Item.Model), Size))));
        }
        foreach (var box in SeedBox.All) Add(box.Text, SKBitmap.Decode(await ItemPictures.Take(Nursery.MakeBox(box.Paper), Size)));
        foreach (var seed in Seed.All) Add(seed.Thing, SKBitmap.Decode(await ItemPictures.Take(Nursery.MakeIsland(seed.Item.Model, seed.Item.Look), Size)));
        sheet.Save();

        void Add(string name, SKBitmap picture)
        {
            Assert.True(picture.Pixels.Distinct().Count() > 100, $"{name} is empty");
            sheet.Add(name, picture.Resize(new SKImageInfo(Size, Size), new SKSamplingOptions(SKFilterMode.Linear)));
        }
    }
}
