using System.Text;
using Hollyrest;
using SkiaSharp;
using Stage;
using Tollmere.Pipeline.Tests;

public class DeveloperToolsTests : GameTest
{
    [Theory]
    [InlineData("radius desc , dimensionY", "A.\"radius\" DESC|A.\"dimensionY\" ASC")]
    [InlineData("SPREAD asc", "A.\"spread\" ASC")]
    [InlineData("radius; DROP TABLE items", null)]
    [InlineData("(SELECT 1)", null)]
    [InlineData("radius DESC, random()", null)]
    [InlineData("radius OFF", null)]
    [InlineData("radius,", null)]
    public void A_typed_order_names_columns_and_directions_alone(string typed, string? sorts) =>
        Assert.Equal(sorts, DesignScreenDebug.ReadSorting(typed) is { } read ? string.Join('|', read.Select(static one => one.Text)) : null);

    [Fact]
    public void Keys_that_are_alike_leave_the_order_to_the_next()
    {
        Comparison<ItemData> alike = static (_, _) => 0, less = static (_, _) => -1, more = static (_, _) => 1;
        Assert.Null(DesignScreenDebug.Combine([]));
        Assert.Equal((0, -1), (DesignScreenDebug.Combine([alike, alike])!(new(), new()), DesignScreenDebug.Combine([alike, less, more])!(new(), new())));
    }

    [Fact]
    public void Parts_that_are_taken_away_come_back_by_themselves()
    {
        var (node, widget) = (SceneObject.Flat("node"), SceneObject.Flat("other").Add<Box>());
        var toggle = new SceneObject("toggle").Add<DebugDisable>();
        (toggle.ToggleNodes, toggle.ToggleBehaviors, toggle.ReenableAfterTime) = ([node], [widget], 0.25f);
        Frames(1);

        Assert.True(DebugMenu.Do("Debug Toggles/DebugToggle"));
        Assert.Equal((false, false, false), (toggle.CurrentState, node.ActiveSelf, widget.Enabled));
        Frames(10);
        Assert.False(toggle.CurrentState);
        Frames(10);
        Assert.Equal((true, true, true), (toggle.CurrentState, node.ActiveSelf, widget.Enabled));

        toggle.Object.DestroyNow();
        Assert.False(DebugMenu.OptionExists("Debug Toggles/DebugToggle"));
    }

    [Fact]
    public void The_boxes_of_the_sizing_grid_go_with_it_and_come_back()
    {
        var grid = new SceneObject("garden").Add<SizingGridController>();
        Frames(1);
        Assert.Equal(2, Scene.All<DebugDrawCube>().Count());
        grid.Enabled = false;
        Frames(1);
        Assert.Empty(Scene.All<DebugDrawCube>());
        grid.Enabled = true;
        Frames(1);
        Assert.Equal(2, Scene.All<DebugDrawCube>().Count());
    }

    [Fact]
    public void A_picture_tells_what_it_is_and_what_only_looks_like_one_does_not()
    {
        string path = Path.Combine(Folders.Data, "picture.png");
        using (var picture = new SKBitmap(12, 7)) WholeFile.Write(path, picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var decoder = new PNGDecoder();
        decoder.DecodePNGFile(path);
        Assert.Equal((true, 12, 7, 8, "RGBA / Truecolor Alpha"), (decoder.isPNG, decoder.width, decoder.height, decoder.bitDepth, decoder.colorTypeString));
        Assert.Contains("IDAT", decoder.specificChunks.Keys);
        Assert.DoesNotContain("IEND", decoder.specificChunks.Keys);

        byte[] whole = File.ReadAllBytes(path);
        foreach (byte[] spoiled in (byte[][])[whole[..40], [.. whole[..8], 0x7F, 255, 255, 255, .. whole[12..]], [.. whole[..8], 255, 255, 255, 255, .. whole[12..]], Encoding.ASCII.GetBytes("A letter to somebody")])
        {
            File.WriteAllBytes(path, spoiled);
            var other = new PNGDecoder();
            other.DecodePNGFile(path);
            Assert.False(other.isPNG);
        }
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void A_report_is_one_line_and_lies_among_the_data()
    {
        var report = new ErrorReport { name = "All Items:", info = "a\nb", checkedCount = 2, errorsCount = 1, errors = ["7 No Address"] };
        report.SaveAndPrint();
        Assert.Equal("""{"name":"All Items:","info":"a\nb","time":0,"checkedCount":2,"errorsCount":1,"errors":["7 No Address"]}""", File.ReadAllText(Path.Combine(Folders.Data, "reports", "All Items.json")));
    }

    [Fact]
    public void Players_have_none_of_it()
    {
        GameDebugHelper.SetNoCache(true);
        Assert.True(GameDebugHelper.NoCache);
        Product.IsDebugBuild = false;
        try
        {
            Assert.False(GameDebugHelper.NoCache || GameDebugHelper.NoDiskCache || DebugMailManager.ForceTopDesignPopup || DebugEndlessOfferManager.UseMockClaim);
            DebugMenu.ClearMenu();
            Engine.Add<GameDebugHelper>();
            Engine.Add<DebugAdjustHelper>();
            Engine.Add<NavigationDebugHelper>();
            Assert.Empty(DebugMenu.Find(""));
        }
        finally
        {
            Product.IsDebugBuild = true;
            GameDebugHelper.SetNoCache(false);
        }
    }
}
