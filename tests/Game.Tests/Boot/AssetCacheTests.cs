using Hollyrest;

public class AssetCacheTests : GameTest
{
    const long Megabyte = 1 << 20;

    static Package Cached(AssetCache cache, string address, long size = Megabyte, bool isUsed = false)
    {
        var package = new Package(address) { Size = size, ProcessMethod = static package => Task.FromResult(package.Data = package.Address) };
        if (isUsed) package.AddReference();
        Complete(package.Load());
        cache.Add(package);
        return package;
    }

    [Theory]
    [InlineData(1900, 15)]
    [InlineData(3071, 15)]
    [InlineData(3072, 30)]
    [InlineData(64_000, 30)]
    public void What_nobody_uses_goes_once_the_devices_share_is_full(long memory, int megabytes)
    {
        var cache = new AssetCache(memory);
        var used = Cached(cache, "used", isUsed: true);
        for (int i = 1; i < megabytes; i++) Cached(cache, $"{i}");
        Assert.Equal(megabytes, cache.Count);
        Cached(cache, "one more");
        Assert.InRange(cache.MemorySize, Megabyte, megabytes * Megabyte);
        Assert.Same(used, cache.Get("used"));
        Assert.Null(cache.Get("1"));
    }

    [Theory]
    [InlineData(2048, "things/rose/256/rose.and", false)]
    [InlineData(2048, "item_thumbs/256/rose.and", false)]
    [InlineData(8192, "things/rose/256/rose.and", true)]
    public void Small_devices_keep_no_thumbnails_that_nobody_shows(long memory, string thumbnail, bool keeps)
    {
        var cache = new AssetCache(memory);
        var rose = Cached(cache, "2021/now/" + thumbnail, isUsed: true);
        Assert.Equal(keeps, cache.Get(rose.Address) is not null);
        rose.RemoveReference();
        Assert.Equal(!keeps, rose.IsDestroyed);
    }
}
