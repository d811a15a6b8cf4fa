using Hollyrest;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using SkiaSharp;

public sealed class PhotographerTests : StageTest
{
    const int Size = 256;

    /// Forty show whether the order is right; they take their time.
    const int InEach = 4;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// The best ones stand first: whoever looks at the sheets should roughly agree.
    [Fact]
    public async Task Gardens_of_neighbours_can_be_looked_at()
    {
        var album = new Album(folder, new Photographer());
        foreach (var challenge in Calendar.Between(new(2027, 3, 10), new(2027, 3, 14)).DistinctBy(static challenge => challenge.Setting))
        {
            var sheet = new GardenSheet(challenge.Setting.Slug, Size, columns: Math.Min(InEach, 8));
            foreach (var entry in Neighbourhood.EntriesFor(challenge).Take(InEach).OrderByDescending(static entry => entry.Score))
            {
                var picture = SKBitmap.Decode(await album.Find(challenge.Setting.Id, Size, entry.Items));
                Assert.Equal((Size, Size), (picture.Width, picture.Height));
                sheet.Add($"{entry.Score:0.00} {challenge.Theme.Text}", picture);
            }
            sheet.Save();
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
