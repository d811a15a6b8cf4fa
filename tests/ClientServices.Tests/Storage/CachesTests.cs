using Kinloft.Client.Services;
using Kinloft.Common;

public class CachesTests : ServicesTest
{
    static readonly CacheKey key = new("Garden", 3);

    int hits, misses;

    [Fact]
    public void An_entry_outlives_the_run()
    {
        Count();
        Assert.Null(DiskBasedCache.Get<UserDto>(key));
        DiskBasedCache.Set(key, new UserDto { Name = "Ivy" });
        Restart();
        Count();

        UserDto? found = null;
        DiskBasedCache.GetAsync<UserDto>(key, user => found = user);
        while (found is null) Frames(1);

        Assert.Equal("Ivy", found.Name);
        Assert.Same(found, DiskBasedCache.Get<UserDto>(key));
        Assert.Same(found, DiskBasedCache.GetOrCreate(key, () => new UserDto()));
        Assert.Equal((4, 1), (hits, misses));
        Assert.EndsWith("Garden.3.dat", DiskBasedCache.FilePath(key));
    }

    [Fact]
    public void What_was_set_while_the_file_was_read_is_newer()
    {
        DiskBasedCache.Set(key, new UserDto { Name = "Ivy" });
        UntilWritten();
        DiskBasedCache.OnDidReceiveMemoryWarning();

        UserDto? found = null;
        DiskBasedCache.GetAsync<UserDto>(key, user => found = user);
        DiskBasedCache.Set(key, new UserDto { Name = "Fern" });
        while (found is null) Frames(1);

        Assert.Equal("Fern", found.Name);
    }

    /// Race: a record that is still waiting to be written must not appear after the flush, or a logged-out player would be logged in again.
    [Fact]
    public void Flushing_also_takes_back_what_is_not_yet_written()
    {
        DiskBasedCache.Set(CacheKeys.UserKey, new UserDto { Name = "Ivy" });
        DiskBasedCache.Set(CacheKey.UserKey, new UserDto { Name = "Ivy" });
        DiskBasedCache.Set(key, new UserDto());
        DiskBasedCache.Flush("User");
        Restart();

        Assert.True(DiskBasedCache.Exists(CacheKeys.UserKey));
        Assert.True(DiskBasedCache.Exists(CacheKey.UserKey));
        Assert.False(DiskBasedCache.Exists(key));
    }

    [Fact]
    public void A_removed_entry_is_gone_from_memory_and_disk()
    {
        DiskBasedCache.Set(key, new UserDto());
        UntilWritten();
        DiskBasedCache.Set(key, null);
        Assert.False(DiskBasedCache.Exists(key));
        Assert.False(File.Exists(DiskBasedCache.FilePath(key)));
    }

    [Fact]
    public void An_entry_in_memory_expires()
    {
        LocalCache.Set(key, "fresh", TimeSpan.FromHours(1));
        Assert.Equal("fresh", LocalCache.Get<string>(key));
        LocalCache.Set(key, "stale", TimeSpan.FromHours(-1));
        Assert.True(LocalCache.Exists(key));
        Assert.Null(LocalCache.Get<string>(key));
        Assert.False(LocalCache.Exists(key));
    }

    [Fact]
    public void Values_leave_memory_and_come_back()
    {
        var cache = Granular();
        cache.SetCacheValue("rose", new UserDto { Name = "Rose" });
        cache.SetCacheValue("ivy", new UserDto { Name = "Ivy" });
        var first = cache.TryGetValue("rose").Result;
        cache.SetDiskBasedCacheEnabled(true);
        UntilWritten();

        cache.SetCacheValue("ivy", new UserDto { Name = "Poison Ivy" });
        cache.SetCacheValue("fern", new UserDto { Name = "Fern" });
        cache.OnDidReceiveMemoryWarning();
        Assert.NotSame(first, cache.TryGetValue("rose").Result);
        Assert.Equal(["Rose", "Poison Ivy", "Fern"], Names());

        cache.OnDidReceiveMemoryWarning();
        cache.FlushContent();
        UntilWritten();
        cache.OnDidReceiveMemoryWarning();
        Assert.Equal(["Rose", "Poison Ivy", "Fern"], Names());

        cache.OnDidReceiveMemoryWarning();
        cache.SetDiskBasedCacheEnabled(false);
        Assert.Equal(["Rose", "Poison Ivy", "Fern"], Names());

        IEnumerable<string?> Names() => new[] { "rose", "ivy", "fern" }.Select(name => cache.TryGetValue(name).Result?.Name);
    }

    [Fact]
    public void A_value_set_during_a_flush_is_written_by_a_second_one()
    {
        var cache = Granular();
        cache.SetCacheValue("rose", new UserDto { Name = "Rose" });
        cache.SetDiskBasedCacheEnabled(true);
        cache.SetCacheValue("rose", new UserDto { Name = "Tulip" });
        UntilWritten();
        UntilWritten();
        cache.OnDidReceiveMemoryWarning();

        Assert.Equal("Tulip", cache.TryGetValue("rose").Result?.Name);
        Assert.Equal(["Modifying data while it is being saved to disk"], TakeErrors());
    }

    [Fact]
    public void A_refused_file_leaves_the_values_in_memory()
    {
        KinloftServices.IsFilePersistenceEnabled = false;
        var cache = Granular();
        cache.SetCacheValue("rose", new UserDto { Name = "Rose" });
        cache.SetDiskBasedCacheEnabled(true);
        cache.OnDidReceiveMemoryWarning();

        Assert.False(cache.IsDiskBasedCacheEnabled);
        Assert.Equal("Rose", cache.TryGetValue("rose").Result?.Name);
    }

    static GranularDiskBasedCache<UserDto> Granular() =>
        new("values", new LocalStorageImpl(), CommonServiceFactory.GetService<ISerializer>(), LogManager.Instance.GetLogger(null));

    void Count()
    {
        DomainEvents.RegisterDomainEventHandler<CacheHitDomainEvent>(_ => hits++);
        DomainEvents.RegisterDomainEventHandler<CacheMissDomainEvent>(_ => misses++);
    }
}
