using Hollyrest;
using Stage;
using Tollmere;

public class LoadingTests : PackageTest
{
    static readonly byte[] bundle = new Bundle().Add("rose.txt", "a rose"u8.ToArray()).Add("tulip.txt", "a tulip"u8.ToArray()).ToBytes();

    [Fact]
    public void A_damaged_bundle_is_downloaded_again_by_the_next_load()
    {
        Answer = _ => new(200, bundle[..^20]);
        string path = PackageCreator.ConvertAssetToPath("Items/Flowers/rose.png");
        var package = PackageCreator.CreateAssetPackage(path, null);
        Assert.Equal(1, Load(package));
        Assert.StartsWith("System.IO.IOException: 2021/Items/Flowers/rose/rose.and bundle could not be opened", package.Error);
        Assert.Empty(Everything);

        Answer = _ => new(200, bundle);
        Load(package);
        Assert.Equal(("a rose", bundle.Length, false), (package.Data, package.Size, package.IsError));
        Assert.Equal("a rose", Loader.LoadAssetFromFile("Items/Flowers/rose.png"));

        Assert.Null(Loader.LoadAssetFromFile("Items/Flowers/tulip.png"));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_damaged_picture_or_sound_is_no_success_and_not_kept()
    {
        var picture = PackageCreator.CreateRawImagePackage("rose.png", null);
        var sound = PackageCreator.CreateAudioFilePackage("rain.ogg", null);
        Load(picture);
        Load(sound);
        Assert.Equal((true, true), (picture.IsError, sound.IsError));
        Assert.Empty(Everything);
        Assert.Single(TakeErrors());

        Answer = static path => path.EndsWith("png") ? new(200, Picture.Broken.ToPng()) : new(200, new SoundClip("rain", 0.1, static _ => 0).ToWav());
        Load(picture);
        Load(sound);
        Assert.Equal((Picture.Broken.Width, "rain.ogg"), (Assert.IsType<Picture>(picture.Data).Width, Assert.IsType<SoundClip>(sound.Data).Name));
        Package.Destroy(picture);
        Assert.Null(picture.Data);
    }

    [Fact]
    public void A_sound_that_someone_still_has_isnt_read_again_unless_its_file_is_another()
    {
        var first = Hear(0.1);
        Assert.Same(first.Data, Hear(0.2).Data);
        File.Delete(first.Local!);
        Assert.Equal(0.2, Assert.IsType<SoundClip>(Hear(0.2).Data).Seconds);
        GC.KeepAlive(first);

        Package Hear(double seconds)
        {
            Answer = _ => new(200, new SoundClip("rain", seconds, static _ => 0).ToWav());
            var sound = PackageCreator.CreateAudioFilePackage("rain.ogg", null);
            Load(sound);
            return sound;
        }
    }

    [Theory]
    [InlineData("Items/rose.png", null, null, "2021/Items/rose/rose.and")]
    [InlineData("resources/rose.png", null, null, "resources/rose/rose.and")]
    [InlineData("Items/rain.wav", "deDE", "ogg", "2021/Items/rain/deDE/rain.ogg")]
    [InlineData("rose", null, null, "2021/rose/rose.and")]
    public void An_asset_has_a_folder_of_its_own(string address, string? subdir, string? extension, string path) =>
        Assert.Equal(path, PackageCreator.ConvertAssetToPath(address, subdir, extension));

    [Fact]
    public void Files_that_came_with_the_game_are_not_downloaded()
    {
        Write("shipped/Data/notes.txt", "shipped");
        Write("shipped/Data/notes.txt.meta");
        Write("shipped/a \"b\"");
        StreamingAssetsManifest.BuildManifest();
        Assert.Equal(["a \"b\"", "Data/notes.txt"], JSONUtils.ProcessToList<string>(Read("shipped/assetManifest.txt")));

        var start = Routines.Start(StreamingAssetsManifest.Init());
        while (start.IsRunning) Frames(1);
        Assert.True(StreamingAssetsManifest.Exists(@"Data\notes.txt"));
        var package = PackageCreator.CreateTextPackage("notes.txt", null);
        Load(package);
        Assert.Equal(("shipped", "shipped"), (package.Data, Read("notes.txt")));
        Assert.Empty(Server.Requests);

        // The update has removed the file, but the manifest still lists it.
        File.Delete(Path.Combine(Folders.Resources, "Data/notes.txt"));
        package.DeleteDiskCache();
        var newer = PackageCreator.CreateTextPackage("notes.txt", null);
        Load(newer);
        Assert.Equal("new /notes.txt", newer.Data);
    }

    sealed record Plant(int id, string name);

    [Fact]
    public void Lists_tables_and_records_are_read_from_texts()
    {
        Write("shipped/plants.json", """{"list":[{"id":1,"name":"rose"}]}""");
        Write("names.csv", "id,name,note\r\n1,,\"a,b\"\n\n");
        Answer = static path => path == "/plant.json" ? new(200, """{"id":2,"name":"tulip"}""") : new(404);
        Assert.Equal([new Plant(1, "rose")], Loader.LoadJsonArray<Plant>("plants.json"));
        Assert.Equal(new Plant(2, "tulip"), Loader.LoadJsonObject<Plant>("plant.json"));
        Assert.Equal([["1", "", "\"a", "b\""], [""]], Loader.LoadCSV("names.csv"));
        Assert.Equal(["/plant.json"], Server.Requests.Select(static request => request.Path));

        Assert.Empty(Loader.LoadCSV("missing.csv"));
        Assert.Null(Loader.LoadJsonObject<Plant>("missing.json"));
        Assert.StartsWith("bad path: missing.json", TakeErrors()[1]);
    }
}
