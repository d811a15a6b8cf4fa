using Hollyrest.Backend.Gardens;
using SkiaSharp;
using Stage;

public sealed class GardenTests : StageTest
{
    [Fact]
    public void A_garden_survives_its_bundle()
    {
        var bundle = Complete(Bundle.Open(new MemoryStream(GardenMaker.PathToTheBench().ToBytes()), "garden"));
        var garden = ((SceneObject)Complete(bundle.Load(bundle.Names[0]))!).Copy();
        Assert.NotNull(garden.Below<Camera>());
        Assert.NotNull(garden.Below<Sun>());
        Assert.All(garden.AllBelow<MeshRenderer>(), static one =>
        {
            Assert.False(one.Bounds.IsEmpty);
            Assert.NotNull(one.SharedMaterial);
        });
    }

    public static TheoryData<string> Items => [.. ItemMaker.Names];

    [Theory, MemberData(nameof(Items))]
    public async Task An_item_fills_its_picture_without_touching_the_edge(string item)
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 64;
        using var picture = SKBitmap.Decode(await ItemPictures.Take(ItemMaker.Make(item), Size));
        var solid = Enumerable.Range(0, Size * Size).Where(i => picture.GetPixel(i % Size, i / Size).Alpha > 128).ToList();
        Assert.InRange(solid.Count, Size * Size / 16, Size * Size * 3 / 4);
        Assert.DoesNotContain(solid, static i => i % Size is 0 or Size - 1 || i / Size is 0 or Size - 1);
    }
}
