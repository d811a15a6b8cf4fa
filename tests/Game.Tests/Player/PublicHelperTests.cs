using System.Numerics;
using Aldervane.Torvane;
using Hollyrest;
using Stage;
using Tollmere;

/// Tests public helpers that the game itself doesn't call.
public class PublicHelperTests : StageTest
{
    [Theory]
    [InlineData("  \" rose \" ", " rose ")]
    [InlineData("\"", "\"")]
    [InlineData("\"\"", "")]
    [InlineData(" rose", "rose")]
    [InlineData(null, null)]
    public void Cells_lose_their_quotes(string? cell, string? expected) => Assert.Equal(expected, TSVUtils.TrimAndStrip(cell));

    [Theory]
    [InlineData("beds/rose.and", new[] { "tulip.xml", "rose.st", "rose.xml", "rose.png" }, "rose.xml")]
    [InlineData("beds/rose.and", new[] { "tulip.xml", "rose.st" }, "rose.st")]
    [InlineData("beds/rose.and", new[] { "tulip.xml", "fern.xml" }, "tulip.xml")]
    [InlineData("beds/rose.and", new string[0], "")]
    public void A_package_knows_which_of_its_assets_is_meant(string package, string[] names, string expected) =>
        Assert.Equal(expected, Loader.GetAssetName(package, names));

    [Theory]
    [InlineData(200, 100, 1, 1, 0.25f, 0, 0.5f, 1)]
    [InlineData(100, 200, 1, 1, 0, 0.25f, 1, 0.5f)]
    [InlineData(100, 100, 4, 1, 0, 0.375f, 1, 0.25f)]
    public void A_frame_shows_the_middle_of_a_picture(int width, int height, float frameWidth, float frameHeight, float x, float y, float w, float h) =>
        Assert.Equal(new Rect(x, y, w, h), ImageUtils.FitUVToCrop(Picture.Broken.Resize(width, height), new(frameWidth, frameHeight)));

    [Fact]
    public void Many_objects_are_drawn_as_one()
    {
        var instancer = new IndirectInstancer();
        instancer.Initialize(new("pot", []), []);
        instancer.AddTransform(new SceneObject("pot") { Position = new(1, 2, 3), LocalScale = new(2, 5, 4) });
        instancer.FinalizePositions();
        var drawn = Scene.All<MeshInstances>().Single();
        Assert.Equal((new Vector3(1, 2, 3), 5), (drawn.Scatter!.Places[0].Translation, drawn.Scatter.Places[0].M11));
        instancer.ReleaseBuffers();
        Frames(1);
        Assert.Empty(Scene.All<MeshInstances>());
    }

    [Fact]
    public void A_finger_goes_down_and_up_for_a_frame_each()
    {
        Assert.Equal("", Look());
        Pointers.Press(0, new(5, 6));
        Assert.Equal(["held down", "held"], new[] { Look(), Look() });
        Assert.Equal((new Vector2(5, 6), 1), (TorvaneInput.CurrentInput.GetTouchPosition(0), TorvaneInput.CurrentInput.TouchCount));
        Pointers.Release(0);
        Assert.Equal(["up", ""], new[] { Look(), Look() });

        static string Look()
        {
            Frames(1);
            var input = TorvaneInput.CurrentInput;
            return $"{(input.GetMouseButton(0) ? "held " : "")}{(input.GetMouseButtonDown(0) ? "down" : "")}{(input.GetMouseButtonUp(0) ? "up" : "")}".Trim();
        }
    }
}
