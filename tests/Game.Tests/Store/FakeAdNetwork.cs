using System.Text.Json;
using Tollmere.Ads;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Has a video and offers whenever a test says so. The player always watches to the end.
sealed class FakeAdNetwork : IAdNetwork
{
    public VideoData Video { get; } = new()
    {
        RewardLineItem = new(Table.Currency, Currency.Diamonds, 5), FirstWatchRewardLineItem = new(Table.Currency, Currency.Diamonds, 25), FirstWatch = true, DailyWatchLimit = 2,
    };

    public bool IsReady { get; set; } = true;
    public List<string> Shown { get; } = [];

    public VideoData? GetVideoData(string placement) => Video;
    public bool IsVideoReady(string placement) => IsReady;
    public bool IsOfferWallReady(string placement) => IsReady;

    public Task<bool> ShowVideo(string placement)
    {
        Shown.Add(placement);
        return Task.FromResult(true);
    }

    public void ShowOfferWall(string placement) => Shown.Add(placement);

    /// The setting for offers that pay more until then. It is written in a zone of its own.
    public static string SaleUntil(DateTime end) =>
        JsonSerializer.Serialize(new { start_end_times = new { Spring = new { start = "2020-01-01 00:00:00", end = $"{end.AddHours(-8):yyyy-MM-dd HH:mm:ss}" } } });
}
