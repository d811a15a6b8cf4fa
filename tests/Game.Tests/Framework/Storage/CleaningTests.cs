using Hollyrest;
using Stage;

public class CleaningTests : StorageTest
{
    [Fact]
    public void Clearing_the_cache_leaves_what_is_the_players()
    {
        Write("images/a", new string('a', 1 << 20));
        Write("game/images/b");
        Write("2021/edition/b", new string('b', 1 << 20));
        Write("7/designs/garden");
        Write("7/inventory");
        Write("7/items/seen");
        Write("Prod/session");
        // Content that the local server has generated is no cache: the server would have to generate it again.
        Write("content/edition/2021/edition/b");
        Assert.Equal(2, Complete(LocalStorage.GetCacheMBSize()));
        Assert.Equal(["images"],
            LocalStorage.GetDirectoryInfos().Select(folder => Path.GetRelativePath(Device, folder.FullName).Replace('\\', '/')));

        Assert.True(Complete(LocalStorage.ClearCache()));
        Assert.Equal(["7/designs/garden", "7/inventory", "7/items/seen", "content/edition/2021/edition/b", "Prod/session"], Everything);
    }

    [Fact]
    public void Old_files_go_and_whoever_watches_the_disk_is_told()
    {
        for (int days = 1; days <= 12; days++) Write($"items/{days:00}", daysAgo: days);
        // A garden that isn't submitted yet exists only on this device, so it is never deleted.
        Write("7/designs/garden", daysAgo: 12);
        int told = 0;
        void Tell() => told++;
        EventManager.AddListener(EngineEvent.OnDiskFull, Tell);
        try
        {
            LocalStorage.CheckForOldFiles();
            while (told == 0) Frames(1);
            Assert.Equal(9, Directory.GetFiles(Path.Combine(Device, "items")).Length);

            LocalStorage.HandleIOException(new IOException("slow"));
            LocalStorage.HandleIOException(new IOException("full", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28));
            while (told == 1) Frames(1);
            Assert.Equal(["7/designs/garden", "items/01", "items/02"], Everything);
        }
        finally { EventManager.RemoveListener(EngineEvent.OnDiskFull, Tell); }
    }

    [Fact]
    public void A_game_that_was_open_for_a_week_tidies_up_once_and_keeps_every_garden_that_is_being_made()
    {
        LocalStorage.SetLastVisitTime();
        Loop.UtcNow += TimeSpan.FromDays(8);
        for (int i = 0; i < 10; i++) Write($"images/{i}");
        for (int i = 0; i < 2; i++) Write($"7/designs/challenges/{i}");
        int told = 0;
        void Tell() => told++;
        EventManager.AddListener(EngineEvent.OnDiskFull, Tell);
        try
        {
            for (int looks = 1; looks <= 2; looks++)
            {
                LocalStorage.CheckForOldFiles();
                while (told < looks) Frames(1);
            }
        }
        finally { EventManager.RemoveListener(EngineEvent.OnDiskFull, Tell); }
        Assert.Equal((7, 2), (Everything.Count(static file => file.StartsWith("images")), Everything.Count(static file => file.StartsWith("7/designs"))));
    }

    [Theory]
    [InlineData(5, 0.3f, 3)]
    [InlineData(15, 0.3f, 11)]
    [InlineData(5, 0f, 5)]
    [InlineData(5, -1f, 5)]
    public void The_oldest_part_goes(int files, float part, int left)
    {
        for (int i = 0; i < files; i++) Write($"renders/{i:00}", daysAgo: i);
        Complete(LocalStorage.ClearOldestPercentileFiles(part));
        Assert.Equal(Enumerable.Range(0, left).Select(static i => $"renders/{i:00}"), Everything.Where(static file => file.StartsWith("renders")));
    }

    [Theory]
    [InlineData(true, "QA/")]
    [InlineData(false, "")]
    public void The_device_forgets_a_player(bool isDebugBuild, string folder)
    {
        bool before = Product.IsDebugBuild;
        (Product.IsDebugBuild, EnvironmentSettings.Environment) = (isDebugBuild, EnvironmentSettings.Environments.QA);
        try
        {
            foreach (string file in (string[])["7/inventory", "DiskBasedCacheDirectory/a", "Prices.dat", "8/inventory"]) Write(folder + file);
            Write("7/inventory");
            Assert.True(Complete(LocalStorage.DeleteUser()));
            Assert.Equal([folder + "8/inventory"], Everything);
        }
        finally { Product.IsDebugBuild = before; }
    }

    [Fact]
    public void Only_a_few_files_are_deleted_at_once()
    {
        var files = Enumerable.Range(0, 12).Select(static i => $"images/{i:00}").ToList();
        foreach (string file in files) Write(file);
        Complete(LocalStorage.DeleteFiles(["../evil", "missing", .. files]));
        Assert.Equal(4, Directory.GetFiles(Path.Combine(Device, "images")).Length);
        Assert.Single(TakeErrors());
    }
}
