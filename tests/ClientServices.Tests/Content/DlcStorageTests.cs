using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using ClientServices.Tests.Transport;
using Kinloft.Client.Services;
using Kinloft.Common;

/// Storage of downloaded packages under faults, such as a wrong hash, an interrupted download or a folder that can't be written.
public sealed class DlcStorageTests : TransportTest
{
    readonly FileLocker readers = new();
    readonly Dictionary<string, byte[]> packages = [];
    DlcStorage storage;

    public DlcStorageTests()
    {
        Fault = request => packages.TryGetValue(RouteOf(request), out byte[]? bytes) ? new(200, bytes) : null;
        storage = NewStorage();
    }

    static string Place => Path.Combine(IOUtility.PersistentDataPath, "DownloadableContent");
    static string Workshop => $"{Place}.new";

    int Downloads => Calls.Count();

    DlcStorage NewStorage(ulong limit = 0) => new(KinloftServices.CoroutineRunner!, readers, limit, extractDlcOnMainThread: false);

    ContentItem Item(string name, params (string Path, string Text)[] files)
    {
        var package = new MemoryStream();
        using (var archive = new ZipArchive(package, ZipArchiveMode.Create))
            foreach (var (path, text) in files)
                using (var file = archive.CreateEntry(path).Open()) file.Write(Encoding.UTF8.GetBytes(text));
        return Item(name, package.ToArray(), isZipped: true);
    }

    ContentItem Item(string name, byte[] package, bool isZipped)
    {
        string route = $"package{packages.Count}";
        packages[route] = package;
        return new() { Item = name, Url = $"{Server.Url}/{route}", IsZipped = isZipped, ContentHash = Convert.ToHexStringLower(MD5.HashData(package)) };
    }

    bool Deploy(ContentItem item)
    {
        List<bool> heard = [];
        storage.DeployItem(item, heard.Add);
        Until(() => heard.Count > 0);
        return Assert.Single(heard);
    }

    void Delete(params string[] outdated)
    {
        bool isFinished = false;
        storage.DeleteObsoleteItemsFromDisk(outdated, () => isFinished = true);
        Pass(() => isFinished);
    }

    string? Read(string item, string path) => storage.HasItemInDisk(item, path) ? File.ReadAllText(storage.GetCachedContentDataFilename(item, path)!) : null;

    [Fact]
    public void No_name_leads_out_of_its_folder()
    {
        string secret = Path.Combine(IOUtility.PersistentDataPath, "keep", "secret");
        Directory.CreateDirectory(Path.GetDirectoryName(secret)!);
        File.WriteAllText(secret, "42");

        foreach (string name in (string[])["", ".", "..", "../keep", Path.GetDirectoryName(secret)!])
        {
            Assert.Null(Read(name, "secret"));
            Assert.Null(Read(name, "../keep/secret"));
            Assert.Null(Read(name, secret));
            if (Deploy(Item(name, ("secret", "mine")))) Assert.Equal("mine", Read(name, "secret"));
            Delete(name);
            Assert.Null(Read(name, "secret"));
        }
        Assert.False(Deploy(Item("zip", ("a", "a"), ("../../keep/secret", "mine"))));
        Assert.False(Directory.Exists(Path.Combine(Place, "zip")));
        Assert.Equal("42", File.ReadAllText(secret));
        TakeErrors();
    }

    [Fact]
    public void A_package_with_the_wrong_hash_is_fetched_four_times_and_never_kept()
    {
        var item = Item("roses", ("red", "1"));
        string hash = item.ContentHash!;
        item.ContentHash = new('0', 32);

        Assert.False(Deploy(item));
        Assert.Equal(4, Downloads);
        item.ContentHash = hash;
        Assert.True(Deploy(item));
        Assert.Equal("1", Read("roses", "red"));
    }

    [Fact]
    public void Who_asks_meanwhile_waits_for_the_same_download()
    {
        var item = Item("roses", Encoding.UTF8.GetBytes("1"), isZipped: false);
        List<bool> heard = [];
        storage.DeployItem(item, heard.Add, "red");
        storage.DeployItem(item, heard.Add, "red");
        Until(() => heard.Count == 2);

        Assert.Equal([true, true], heard);
        Assert.Equal((1, "1"), (Downloads, Read("roses", "red")));
    }

    [Fact]
    public void What_a_run_left_half_done_is_gone_after_the_next_start()
    {
        Directory.CreateDirectory(Path.Combine(Workshop, "half", "content"));
        File.WriteAllText(Path.Combine(Workshop, "half", "content", "red"), "1");
        Directory.CreateDirectory(Path.Combine(Place, "moved in, not registered"));
        storage = NewStorage();
        Delete();
        Assert.True(SpinWait.SpinUntil(static () => Directory.GetFileSystemEntries(Workshop).Length == 0, TimeSpan.FromMinutes(1)));
        Assert.Empty(Directory.GetFileSystemEntries(Place));
    }

    [Fact]
    public void Where_nothing_can_be_written_nothing_is_there_and_nothing_stays_locked()
    {
        var item = Item("roses", ("red", "1"));
        File.WriteAllText(Workshop, "in the way");
        Assert.False(Deploy(item));
        File.Delete(Workshop);
        Assert.True(Deploy(item));

        Assert.True(SpinWait.SpinUntil(static () => Directory.GetFileSystemEntries(Workshop).Length == 0, TimeSpan.FromMinutes(1)));
        Directory.Delete(Workshop);
        File.WriteAllText(Workshop, "in the way");
        storage.DeleteObsoleteItemsFromDisk(["roses"]);
        Assert.True(storage.IsItemPendingToPurge("roses"));
        Assert.Equal("1", Read("roses", "red"));
        File.Delete(Workshop);
        Pass(() => !storage.IsItemPendingToPurge("roses"));
        Assert.Null(Read("roses", "red"));
    }

    [Fact]
    public void A_package_that_nobody_remembered_takes_its_room_again()
    {
        Directory.CreateDirectory(Path.Combine(Place, "a"));
        File.WriteAllText(Path.Combine(Place, "a", "file"), new('x', 10));
        storage = NewStorage(limit: 5);
        Assert.True(Deploy(new() { Item = "a" }));
        Delete();
        Assert.Empty(Directory.GetDirectories(Place));
    }

    [Theory]
    [InlineData(0, "abc")]
    [InlineData(25, "ac")]
    [InlineData(5, "a")]
    public void What_was_used_longest_ago_makes_room_unless_somebody_reads_it(ulong limit, string left)
    {
        storage = NewStorage(limit);
        foreach (string name in (string[])["a", "b", "c"])
        {
            Assert.True(Deploy(Item(name, ("file", new('x', 10)))));
            Frames(1, seconds: 60);
        }
        using (readers.RequestFileLock("a").Lock) Delete();
        Assert.Equal(left, string.Concat(Directory.GetDirectories(Place).Select(Path.GetFileName).Order()));
    }
}
