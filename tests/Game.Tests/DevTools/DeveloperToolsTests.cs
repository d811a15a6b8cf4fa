using System.Numerics;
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
        using (var picture = new SKBitmap(12, 7)) AtomicFile.Write(path, picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var decoder = new PNGDecoder();
        decoder.DecodePNGFile(path);
        Assert.Equal((true, 12, 7, 8, "RGBA / Truecolor Alpha"), (decoder.isPNG, decoder.width, decoder.height, decoder.bitDepth, decoder.colorTypeString));
        Assert.Contains("IDAT", decoder.specificChunks.Keys);
        Assert.DoesNotContain("IEND", decoder.specificChunks.Keys);

        byte[] whole = File.ReadAllBytes(path);
        byte[][] others =
        [
            whole[..40],
            [.. whole[..8], 0x7F, 255, 255, 255, .. whole[12..]],
            [.. whole[..8], 255, 255, 255, 255, .. whole[12..]],
            Encoding.ASCII.GetBytes("A letter to somebody"),
        ];
        foreach (byte[] spoiled in others)
        {
            File.WriteAllBytes(path, spoiled);
            var other = new PNGDecoder();
            other.DecodePNGFile(path);
            Assert.False(other.isPNG);
        }
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData("bark_Normal.png", "  textureType: 1", 0)]
    [InlineData("bark_normal.png", "  textureType: 0", 1)]
    [InlineData("bark.png", "  textureType: 8", 1)]
    [InlineData("bark.png", "  textureType", 1)]
    [InlineData("bark.png", "  maxTextureSize: 8", 0)]
    public void A_picture_and_its_settings_say_the_same_of_it(string name, string line, int errors)
    {
        string path = Path.Combine(Folders.Data, name);
        AtomicFile.Write($"{path}.meta", line);
        var picture = new AssetValidatorTextureStorage(path);
        picture.CheckImportSettings();
        Assert.Equal(errors, picture.ImportSettingsErrors.Count);
    }

    [Fact]
    public void A_pin_makes_room_for_the_next()
    {
        var pin = new SceneObject("preview").Add<PinController>();
        (pin.ItemParent, pin.ClimateParent) = (new("item", pin.Object), new("climate", pin.Object));
        var model = new SceneObject("rose", pin.ItemParent);
        pin.SpawnedItems.AddRange([model, new("apart")]);
        _ = new SceneObject("sand", pin.ClimateParent);
        pin.ClearAllSpawnedItems();
        Assert.Equal((0, 0, 0), (pin.SpawnedItems.Count, pin.ItemParent.Children.Count, pin.ClimateParent.Children.Count));
        Assert.DoesNotContain(Scene.Roots, static one => one.Name == "apart");
        Assert.Equal("b.json", new DynamicEnum("Climate", ["Arid", "Cold"], ["a.json", "b.json"], Selected: 1).GetPath());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 45)]
    public void A_thumbnail_has_the_whole_model_and_no_more_than_its_margin(float height, float orbit)
    {
        (ThumbnailScreenshotter.CameraHeightAngle, ThumbnailScreenshotter.CameraOrbitAngle) = (height, orbit);
        var box = Bounds.Around(new(0, 2, 0), new(1, 4, 2));
        var data = ThumbnailScreenshotter.Frame(box);
        (ThumbnailScreenshotter.CameraHeightAngle, ThumbnailScreenshotter.CameraOrbitAngle) = (0, 0);
        var back = Quaternion.Inverse(data.CameraRotation);
        float widest = 0;
        foreach (float x in (float[])[box.Min.X, box.Max.X])
            foreach (float y in (float[])[box.Min.Y, box.Max.Y])
                foreach (float z in (float[])[box.Min.Z, box.Max.Z])
                {
                    var seen = Vector3.Transform(new Vector3(x, y, z) - data.CameraPosition, back);
                    widest = Math.Max(widest, Math.Max(Math.Abs(seen.X), Math.Abs(seen.Y)) / -seen.Z);
                }
        Assert.Equal(1 / ThumbnailScreenshotter.Border, widest / MathF.Tan(data.CameraFieldOfView / 2 * MathF.PI / 180), 0.001);
    }

    [Fact]
    public void Models_are_made_ready_for_the_studio_without_others_noticing()
    {
        var water = new Material("water", Shader.Plain);
        MeshRenderer photographed = new SceneObject("pond").Add<MeshRenderer>(), other = new SceneObject("lake").Add<MeshRenderer>();
        (photographed.SharedMaterial, other.SharedMaterial) = (water, water);
        ThumbnailScreenshotter.SwapShader([photographed], "Plain", "Lit");
        Assert.Equal((Shader.Lit, Shader.Plain), (photographed.SharedMaterial!.Shader, other.SharedMaterial!.Shader));
        ThumbnailScreenshotter.DisableNodeForShader([photographed, other], "Plain");
        Assert.Equal((true, false), (photographed.Object.ActiveSelf, other.Object.ActiveSelf));
    }

    [Fact]
    public void Cameras_of_models_are_kept_until_somebody_changes_them()
    {
        var storage = new ThumbnailSnapshotterDataStorage();
        storage.AddAsset("models/rose", new() { CameraPosition = new(1, 2, 3) });
        storage.AddAsset("models/rose", new());
        storage.Save(Folders.Data);
        var kept = ThumbnailSnapshotterDataStorage.Load(Folders.Data)!.GetAsset("models/rose")!;
        Assert.Equal((new Vector3(1, 2, 3), new ThumbnailData().CameraRotation), (kept.CameraPosition, kept.CameraRotation));

        File.WriteAllText(Path.Combine(Folders.Data, "cameras.json"), "{ \"Cameras\": ");
        Assert.Null(ThumbnailSnapshotterDataStorage.Load(Folders.Data));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_garden_to_try_may_have_blanks_in_its_path()
    {
        string path = Path.Combine(Folders.Data, "my garden 2");
        File.WriteAllText(path, "");
        Assert.Equal((path, "Temperate"), ChallengeCreatorToolPlaytestHelper.Split($" {path}"));
        Assert.Equal((path, "Arid"), ChallengeCreatorToolPlaytestHelper.Split($"{path}  Arid"));
    }

    [Fact]
    public void A_report_is_one_line_and_lies_among_the_data()
    {
        var report = new ErrorReport { name = "All Items:", info = "a\nb", checkedCount = 2, errorsCount = 1, errors = ["7 No Address"] };
        report.SaveAndPrint();
        Assert.Equal("""{"name":"All Items:","info":"a\nb","time":0,"checkedCount":2,"errorsCount":1,"errors":["7 No Address"]}""",
            File.ReadAllText(Path.Combine(Folders.Data, "reports", "All Items.json")));
    }

    [Fact]
    public void Players_have_none_of_it()
    {
        GameDebugHelper.SetNoCache(true);
        Assert.True(GameDebugHelper.NoCache);
        Product.IsDebugBuild = false;
        try
        {
            Assert.False(GameDebugHelper.NoCache || GameDebugHelper.NoDiskCache);
            Assert.False(DebugMailManager.ForceTopDesignPopup || DebugEndlessOfferManager.UseMockClaim);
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
