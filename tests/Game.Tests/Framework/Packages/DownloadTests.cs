using Hollyrest;
using Tollmere;

public class DownloadTests : PackageTest
{
    static readonly byte[] body = new byte[100_000];

    static FaultyServer.Reply Fail(string how) => how switch
    {
        "breaks off" => new(200, body) { BreakAfter = 99_000 },
        "claims too much" => new(200, body) { ClaimedLength = 200_000 },
        "stalls" => new(200, body) { StallAfter = 99_000 },
        _ => new(int.Parse(how), "sorry"),
    };

    [Theory]
    [InlineData("404", 1, true)]
    [InlineData("500", 5, false)]
    [InlineData("breaks off", 5, false)]
    [InlineData("claims too much", 5, false)]
    [InlineData("stalls", 5, false)]
    public void A_failed_download_leaves_the_old_file_and_one_clear_failure(string fault, int tries, bool isMissing)
    {
        Write("Data/notes.txt");
        Loader.StallTimeout = TimeSpan.FromMilliseconds(5);
        Answer = _ => Fail(fault);
        var package = PackageCreator.CreateTextPackage("Data/notes.txt", null);
        package.ForceRedownload = true;

        Assert.Equal(1, Load(package));
        Assert.Equal((true, null, isMissing), (package.IsError, package.Data, PackageUtils.IsMissingFile(package)));
        Assert.Equal(tries, Server.Requests.Count);
        Assert.Equal(["Data/notes.txt"], Everything);
        Assert.Equal("old", Read("Data/notes.txt"));
        Assert.Empty(Package.DownloadingPackages);
    }

    [Theory]
    [InlineData(400, 1)]
    [InlineData(500, 1)]
    [InlineData(503, 5)]
    public void What_another_server_refuses_counts_as_missing(int status, int tries)
    {
        Answer = _ => new(status);
        var package = PackageCreator.CreateVideoPackage(Server.Url + "/rose.mp4", null);
        Load(package);
        Assert.Equal((tries, tries == 1), (Server.Requests.Count, PackageUtils.IsMissingFile(package)));
    }

    [Fact]
    public void A_second_try_may_succeed_and_the_next_load_asks_nobody()
    {
        var seen = new List<string>();
        void Watch(object? progress) => seen.Add(((PackageProgress)progress!).FileName);
        EventManager.AddListener(LoaderEvent.OnDownloadProgress, Watch);
        Answer = path => Server.Requests.Count == 1 ? Fail("breaks off") : new(200, "new");
        var package = PackageCreator.CreateTextPackage("notes.v2.txt", null);
        try { Load(package); }
        finally { EventManager.RemoveListener(LoaderEvent.OnDownloadProgress, Watch); }
        Assert.Equal(("new", 1f, 0, null), (package.Data, package.Progress, package.RetryCount, package.Error));
        Assert.Equal(["notes"], seen.Distinct());

        var again = PackageCreator.CreateTextPackage("notes.v2.txt", null);
        Assert.Equal(1, Load(again));
        Assert.Equal(("new", 2), (again.Data, Server.Requests.Count));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void What_the_disk_has_damaged_since_an_earlier_run_is_fetched_again(bool isDamaged, int fetched)
    {
        Load(PackageCreator.CreateTextPackage("earlier.txt", null));
        foreach (string ending in (string[])["", ".sum"]) File.Move(Path.Combine(Device, "earlier.txt" + ending), Path.Combine(Device, "notes.txt" + ending));
        if (isDamaged) File.WriteAllText(Path.Combine(Device, "notes.txt"), "new /earlier\0txt");

        var package = PackageCreator.CreateTextPackage("notes.txt", null);
        Load(package);
        Assert.Equal((isDamaged ? "new /notes.txt" : "new /earlier.txt", fetched), (package.Data, Server.Requests.Count));
    }

    [Fact]
    public void A_disk_that_refuses_the_file_is_not_asked_again()
    {
        Directory.CreateDirectory(Path.Combine(Device, "notes.txt"));
        var package = PackageCreator.CreateTextPackage("notes.txt", null);
        Assert.Equal(1, Load(package));
        Assert.IsType<IOException>(package.Exception);
        Assert.Single(Server.Requests);
        Assert.Empty(Everything);
    }

    [Theory]
    [InlineData("../../evil")]
    [InlineData("/tmp/evil")]
    public void An_address_cannot_lead_out_of_the_games_folder(string address)
    {
        var package = PackageCreator.CreateTextPackage(address, null);
        Load(package);
        Assert.IsType<IOException>(package.Exception);

        Load(PackageCreator.CreateVideoPackage(Server.Url + "/" + address, null));
        Assert.StartsWith("videos/127.0.0.1_", Assert.Single(Everything));
    }

    [Fact]
    public void A_server_cannot_name_a_file_of_this_computer()
    {
        var package = PackageCreator.CreateVideoPackage(Write("7/diary"), null);
        Load(package);
        Assert.IsType<IOException>(package.Exception);
        Assert.Equal(["7/diary"], Everything);
    }

    [Fact]
    public void A_file_can_be_fetched_while_the_caller_waits()
    {
        Assert.Equal("new /Data/notes.txt", Loader.LoadTextFile("Data/notes.txt"));
        Assert.Equal("new /Data/notes.txt", Loader.LoadTextFile("Data/notes.txt"));
        Assert.Single(Server.Requests);

        Answer = static _ => new(500);
        Assert.Equal("", Loader.LoadTextFile("other"));
        Assert.Equal("", Loader.LoadTextFile(""));
        Assert.Single(TakeErrors());
    }
}
