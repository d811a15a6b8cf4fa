using Hollyrest;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using SkiaSharp;

public sealed class PhotographerTests : StageTest
{
    const int Size = 256;

    /// Number of gardens on a sheet. Forty show better whether the order is right, but take long.
    const int InEach = 4;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// Draws gardens sorted by score, the best first, to be checked by eye.
    [Fact]
    public async Task Gardens_of_neighbours_can_be_looked_at()
    {
        var album = new Album(folder, new Photographer());
        foreach (var challenge in Calendar.Between(new(2027, 3, 10), new(2027, 3, 14)).DistinctBy(static challenge => challenge.Setting))
        {
            var sheet = new GardenSheet(challenge.Setting.Slug, Size, columns: Math.Min(InEach, 8));
            foreach (var entry in NeighbourGardens.EntriesFor(challenge).Take(InEach).OrderByDescending(static entry => entry.Score))
            {
                var picture = SKBitmap.Decode(await album.Find(challenge.Setting.Id, Size, entry.Items));
                Assert.Equal((Size, Size), (picture.Width, picture.Height));
                sheet.Add($"{entry.Score:0.00} {challenge.Theme.Text}", picture);
            }
            sheet.Save();
        }
    }

    [Fact]
    public async Task Flocks_fly_in_pictures_too()
    {
        var album = new Album(folder, new Photographer());
        var sheet = new GardenSheet("flocks", 4 * Size, columns: 2);
        var setting = Setting.Find(1)!;
        int[] none = new int[setting.Places.Count];
        int[] flock = [.. setting.Places.Keys.Select(static place => place == "air" ? Items.Of("swallows").Id : 0)];
        SKBitmap empty = await Take(none), full = await Take(flock);
        sheet.Save();
        int birds = empty.Pixels.Zip(full.Pixels).Count(static pair => Math.Abs(pair.First.Green - pair.Second.Green) > 40);
        Assert.InRange(birds, 300, 30_000);

        async Task<SKBitmap> Take(int[] items)
        {
            var picture = SKBitmap.Decode(await album.Find(setting.Id, 4 * Size, items));
            sheet.Add("", picture);
            return picture;
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
