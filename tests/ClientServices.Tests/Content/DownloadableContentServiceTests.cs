using System.Text;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.AssetMapping;
using Kinloft.Common.Content.V2;
using Stage;

public sealed class DownloadableContentServiceTests : SessionTest
{
    static DownloadableContentService Content => CommonServiceFactory.GetService<DownloadableContentService>();
    static string Place => Path.Combine(IOUtility.PersistentDataPath, "DownloadableContent");

    protected override void Configure(KinloftServicesConfiguration settings)
    {
        (settings.IsDLCEnabled, settings.UseAssetMapping, settings.FrozenDLCItems, settings.OfflineFallbackDLCItems) = (true, true, ["ice"], ["bread"]);
        var mapping = new AssetMappingManifestResponse { Manifest = new() { ["flowers"] = new() { AssetKey = "roses" } } };
        Answers["GET asset-mapping/manifest"] = _ => Response.Success(mapping);
        var device = new DeviceInfo { Platform = Platform.Android };
        Answers[$"GET content/v2/{device.FormFactor}/{device.Fidelity}"] = _ => Response.Success(new GetContentResponseV2
        {
            Version = "1",
            HandlesNonZippedContent = true,
            Context = new() { BaseUrls = ["http://127.0.0.1:9/"] },
            Items = [new() { Item = "roses", Id = 1 }, new() { Item = "roses", Id = 2 }, new() { Id = 3 }],
        });
    }

    static void Receive(string version, params ContentItem[] items)
    {
        bool? isTaken = null;
        Content.OnNewContentReceived(null, Response.Success(new GetContentResponse { Version = version, Content = [.. items] }), success => isTaken = success);
        Assert.True(isTaken);
        UntilWritten();
    }

    /// Puts a package on the device, as if it had been downloaded earlier.
    static void Put(ContentItem item, string file = "file")
    {
        Directory.CreateDirectory(Path.Combine(Place, item.Item!));
        File.WriteAllBytes(Path.Combine(Place, item.Item!, file), ObfuscatorUtility.ObfuscatedCopy("1"u8));
        Assert.True(Heard<bool>(done => Content.DeployItem(item, done)));
    }

    static T Heard<T>(Action<Action<T>> ask)
    {
        List<T> heard = [];
        ask(heard.Add);
        Until(() => heard.Count > 0);
        return Assert.Single(heard);
    }

    static string? Read(ContentItem item, string path) =>
        Heard<byte[]?>(done => Content.GetContentData(item, path, done)) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    [Fact]
    public void A_listing_may_name_a_package_twice_and_is_there_at_the_next_start()
    {
        Until(() => Content.IsContentReady);
        Assert.Equal(2, Assert.Single(Content.AllItems).Id);
        UntilWritten();
        Answers.Clear();
        StartAgain();

        Assert.True(Content.IsContentReady);
        Assert.Equal(2, Content.GetContentManifestItem("flowers")?.Id);
    }

    [Fact]
    public void A_listing_that_has_left_memory_comes_back_even_from_a_damaged_file()
    {
        Until(() => Content.IsContentReady);
        Content.SetDiskBasedCacheEnabled(true);
        UntilWritten();
        Content.OnDidReceiveMemoryWarning();
        File.WriteAllText(Directory.GetFiles(Folders.Cache, "CacheDLCItems.dat", SearchOption.AllDirectories).Single(), "nonsense");

        Assert.Equal(2, Content.GetContentManifestItem("roses")?.Id);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Only_what_has_changed_is_fetched_anew()
    {
        Until(() => Content.IsContentReady);
        ContentItem[] items =
        [
            new() { Item = "same", Id = 1, TimeStamp = 5, Url = "a" }, new() { Item = "newer", Id = 2, TimeStamp = 5 }, new() { Item = "other", Id = 3 },
            new() { Item = "old same", TimeStamp = 5, Url = "a" }, new() { Item = "old moved", TimeStamp = 5, Url = "a" }, new() { Item = "gone" },
        ];
        Receive("2", items);
        foreach (var item in items) Put(item);

        Receive("3",
            new() { Item = "same", Id = 1, TimeStamp = 5, Url = "b" }, new() { Item = "newer", Id = 2, TimeStamp = 6 }, new() { Item = "other" },
            new() { Item = "old same", Id = 4, TimeStamp = 5, Url = "a" }, new() { Item = "old moved", TimeStamp = 5, Url = "b" });

        Assert.Equal(["old same", "same"], items.Where(Content.HasDeployedItem).Select(item => item.Item).Order());
    }

    [Fact]
    public void An_answer_for_another_branch_is_not_taken_over()
    {
        Until(() => Content.IsContentReady);
        UntilWritten();
        bool? isTaken = null;
        Content.UpdateContent(success => isTaken = success);
        Content.SetBranch("meadow");
        Until(() => isTaken is not null && !IsBusy);

        Assert.False(isTaken);
        Assert.False(Content.IsContentReady);
        Assert.Empty(Content.AllItems);
        TakeErrors();
    }

    [Fact]
    public void Developers_choose_what_the_listing_says()
    {
        Until(() => Content.IsContentReady);
        UntilWritten();
        Content.GetContentResponseFilter = static listing => listing?.Content?.Add(new() { Item = "lilies" });
        Content.OverrideExistingContentManifestVersion = "0";
        bool isTaken = false;
        Content.UpdateContent(success => isTaken = success);
        Until(() => isTaken);
        Assert.Equal(["lilies", "roses"], Content.AllItems.Select(item => item.Item).Order());
    }

    [Fact]
    public void A_package_without_a_file_is_fetched_anew()
    {
        Until(() => Content.IsContentReady);
        ContentItem roses = new() { Item = "roses" }, lilies = new() { Item = "lilies" };
        Receive("2", roses, lilies);
        Put(roses, "red@2x.png");
        Put(lilies);

        Assert.Equal("1", Read(roses, "red.png"));
        Assert.Null(Heard<string?>(done => Content.GetContentFilename(roses, "blue.png", done, isFileRequired: false)));
        Assert.Null(Read(lilies, "blue.png"));
        Assert.Equal((true, false), (Content.HasDeployedItem(roses), Content.HasDeployedItem(lilies)));

        Receive("3", roses, lilies);
        Assert.False(Content.HasDeployedItem(roses));
        Put(roses);
        Assert.Null(Heard<string?>(done => Content.GetContentFilename(roses, "blue.png", done, isFileRequired: false)));
        Receive("4", roses, lilies);
        Assert.True(Content.HasDeployedItem(roses));
    }

    [Fact]
    public void What_is_shipped_with_the_game_is_read_from_there()
    {
        Folders.Resources = Path.Combine(Folders.Data, "shipped");
        foreach (string name in (string[])["ice", "bread"])
        {
            Directory.CreateDirectory(Path.Combine(Folders.Resources, name));
            File.WriteAllBytes(Path.Combine(Folders.Resources, name, "file"), ObfuscatorUtility.ObfuscatedCopy(Encoding.UTF8.GetBytes(name)));
        }
        // Items without an address can't be downloaded: they ship with the game.
        ContentItem ice = new() { Item = "ice" }, bread = new() { Item = "bread" };

        Assert.Equal(("ice", "bread"), (Read(ice, "file"), Read(bread, "file")));
        Assert.Null(Read(ice, "../../secret"));
        Assert.True(Content.ThawDLCItem("ice"));
        Assert.Null(Read(ice, "file"));
        Content.ResetFrozenDLCItems();
        Assert.Equal("ice", Read(ice, "file"));
    }
}
