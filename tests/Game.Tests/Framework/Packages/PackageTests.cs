using Hollyrest;
using Stage;

public class PackageTests : PackageTest
{
    [Fact]
    public void Packages_of_one_address_share_the_transfer_and_take_turns_after_it()
    {
        int running = 0, most = 0;
        async Task Read(Package package)
        {
            // The work runs on another thread, so reads that overlap would be counted.
            await Task.Run(() => most = Math.Max(most, Interlocked.Increment(ref running)));
            package.Data = new object();
            Interlocked.Decrement(ref running);
        }
        var packages = Enumerable.Range(0, 3).Select(_ => PackageCreator.CreateTextPackage("notes.txt", null)).ToList();
        foreach (var package in packages) package.ProcessMethod = Read;
        Complete(Task.WhenAll(packages.Select(static package => package.Load())));

        Assert.Single(Server.Requests);
        Assert.Equal((3, 1), (packages.Select(static package => package.Data).Distinct().Count(), most));
        Assert.All(packages, static package => Assert.Equal((Package.PackageStatus.Finished, false), (package.Status, package.IsError)));
    }

    [Fact]
    public void One_callback_that_fails_takes_nothing_from_the_others()
    {
        var package = new Package("rose");
        package.Callback += static _ => throw new InvalidOperationException("oops");
        Assert.Equal(1, Load(package));
        Assert.Equal((true, 1f, null), (package.Data, package.Progress, package.Error));
        Assert.Single(TakeErrors());
        Complete(package.Load());
    }

    [Fact]
    public void A_load_that_brings_nothing_has_failed_until_another_one_succeeds()
    {
        var package = new Package("rose") { ProcessMethod = static _ => Task.CompletedTask };
        Load(package);
        Assert.True(package.IsError);
        Assert.Contains("ERROR: rose No Data Error", package.Error);
        Assert.True(PackageUtils.IsMissingFile(null));
        Assert.False(PackageUtils.IsMissingFile(package));

        package.ProcessMethod = static package => Task.FromResult(package.Data = 7);
        Load(package);
        Assert.Equal((false, 7), (package.IsError, package.Data));
    }

    [Fact]
    public void A_file_that_is_cleared_before_it_is_read_is_downloaded_once_more()
    {
        var package = PackageCreator.CreateTextPackage("notes.txt", null);
        var read = package.ProcessMethod!;
        package.ProcessMethod = package =>
        {
            if (Server.Requests.Count == 1) File.Delete(package.Local!);
            return read(package);
        };
        Load(package);
        Assert.Equal((false, 2), (package.IsError, Server.Requests.Count));
    }

    [Theory]
    [InlineData(Package.CacheSetting.Disk, true)]
    [InlineData(Package.CacheSetting.MemoryAndDisk, false)]
    public void A_package_goes_with_its_last_user_unless_it_is_kept(Package.CacheSetting cache, bool goes)
    {
        object? cleared = null;
        var package = new Package("rose") { Cache = cache, Data = 7, ClearMethod = package => cleared = package.Data };
        package.AddReference();
        package.AddReference();
        package.RemoveReference();
        Assert.False(package.IsDestroyed);
        package.RemoveReference();
        Assert.Equal((goes, goes ? 7 : null), (package.IsDestroyed, cleared));
    }

    [Fact]
    public void Packages_are_their_address()
    {
        Assert.True(new Package("rose") == new Package("rose"));
        Assert.True(new Package("rose") != new Package("tulip"));
        Assert.True(new Package(null) == null);
    }

    [Fact]
    public void Waiting_ends_with_the_load()
    {
        var step = new TaskCompletionSource();
        var package = new Package("rose") { DownloadMethod = _ => step.Task };
        var load = package.Load();
        var (downloaded, finished) = (PackageUtils.AwaitDownload(package), PackageUtils.AwaitFinished(package));
        Frames(10);
        Assert.Equal((false, false), (downloaded.IsCompleted, finished.IsCompleted));
        step.SetResult();
        Complete(Task.WhenAll(load, downloaded, finished, PackageUtils.AwaitFinished(null)));
    }
}
