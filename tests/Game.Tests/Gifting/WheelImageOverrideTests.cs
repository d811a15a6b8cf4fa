using Hollyrest;
using Stage;

public class WheelImageOverrideTests : ContentTest
{
    readonly Func<ImageLoader.AssetFormat, string, string, Package> usual = ImageLoader.Request;

    [Fact]
    public void What_is_drawn_makes_way_only_for_a_picture_that_is_there()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Write("assets", "path, localized", "id, path", "7, 'rose'");
        Content.Assets = new("assets", "assets", AssetData.Columns);
        var petal = Templates.Parse("<Petal><With><WheelImageOverride/></With></Petal>")!.Copy(canvas.Layers.Screens.Object);
        foreach (var (id, isDrawn) in ((int, bool)[])[(0, true), (7, false), (0, true)])
        {
            petal.Get<WheelImageOverride>()!.Set(id);
            Frames(5);
            Assert.Equal(isDrawn, petal.Get<Petal>()!.Enabled);
            Assert.Equal(!isDrawn, petal.Below<ImageLoader>()?.HasImage ?? false);
        }
    }

    public override void Dispose()
    {
        ImageLoader.Request = usual;
        base.Dispose();
    }
}
