using Hollyrest.Backend.Gardens;
using SkiaSharp;
using Stage;

public sealed class ModelTests : StageTest
{
    [Fact]
    public async Task Everything_fills_its_picture_without_touching_the_edge()
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        const int Size = 128;
        List<string> wrong = [];
        foreach (var kind in Models.All.GroupBy(static model => model.Spot))
        {
            var sheet = new GardenSheet($"{kind.Key}", Size, columns: 12);
            foreach (var model in kind)
                foreach (string variant in model.Variants)
                {
                    var picture = SKBitmap.Decode(await ItemPictures.Take(Models.MakePosed(model.Name, variant), Size));
                    sheet.Add($"{model.Name} {variant}", picture);
                    var pixels = picture.Pixels;
                    var solid = Enumerable.Range(0, Size * Size).Where(i => pixels[i].Alpha > 128).ToList();
                    if (solid.Count < Size * Size / 60 || solid.Exists(static i => i % Size is 0 or Size - 1 || i / Size is 0 or Size - 1))
                        wrong.Add($"{model.Name} {variant}: {solid.Count}");
                }
            sheet.Save();
        }
        Assert.Empty(wrong);
    }

    [Theory]
    [InlineData("garden rose", "white")]
    [InlineData("flower barrow", null)]
    [InlineData("star tiles", null)]
    [InlineData("koi", null)]
    public void The_same_name_gives_the_same_bytes(string name, string? variant) =>
        Assert.Equal(Models.Make(name, variant).ToBytes(), Models.Make(name, variant).ToBytes());

    [Fact]
    public void What_is_larger_by_itself_can_be_put_larger_still()
    {
        Assert.Equal(2 * Height(1), Height(2), 0.01f);

        static float Height(float scale)
        {
            var builder = new BundleBuilder("pond");
            builder.Put(Models.Form("frog", "green"), scale: scale);
            var bundle = builder.Pack();
            var frog = (SceneObject)bundle.LoadNow(bundle.Names[0])!;
            return frog.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds)).Size.Y;
        }
    }

    [Fact]
    public void What_stands_on_the_ground_reaches_down_to_it() =>
        Assert.All(Models.All.Where(static model => model.Spot is Spot.Ground or Spot.Table or Spot.Animal or Spot.Floor),
            static model => Assert.InRange(model.Measure().Min.Y, -0.12, 0.03));
}
