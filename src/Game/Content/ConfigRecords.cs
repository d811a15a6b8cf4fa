using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Hollyrest;

// Records that remote settings of the game contain as JSON.

public sealed class AchievementToastConfigData
{
    /// Maximum number of toasts on the screen, and the seconds for which each one shows.
    public long Max { get; set; }
    public long Duration { get; set; }
}

public sealed class ShowGiftingTreeFirstSessionOfDayConfigData
{
    public int MinLevel { get; set; }
    public bool Enabled { get; set; }
}

public sealed class InviteAchievementInStoreConfigData
{
    public bool Enabled { get; set; }
    public int LevelThreshold { get; set; }
}

public sealed class LimitedItemShowExpiryTimeData
{
    public bool Enabled { get; set; }
    public int MinDaysToShow { get; set; }
}

/// Player levels at which the game asks for a rating.
public sealed class RateAppConfigData
{
    public List<string> PlayerLevels { get; set; } = [];

    public List<int> UserLevels =>
        [.. PlayerLevels.Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out int level) ? level : 0).Where(static level => level > 0)];
}

/// Hours of the day in which no notifications are shown.
public sealed class NotificationBlackoutConfigData
{
    public int Start { get; set; }
    public int End { get; set; }

    /// The period spans midnight when it ends earlier than it starts.
    public bool IsBlackoutHour(int hour) => Start <= End ? Start <= hour && hour < End : hour >= Start || hour < End;

    public override string ToString() => $"start:{Start}  end:{End}";
}

/// A period in unix seconds. An end of 0 means that it has no end.
public readonly record struct TimeFrame(long Start, long End)
{
    public bool IsActive(long now) => Start < now && (now < End || End == 0);

    /// Reads a period from content, whose times are eight hours behind UTC.
    public static TimeFrame From(IReadOnlyDictionary<string, object?> dict, string format) =>
        new(dict.GetDateFromString("start", format, 0), dict.GetDateFromString("end", format, 0));
}

/// Sales of the offerwall: their periods, and the texts and images of their banner.
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class OfferwallSaleBannerConfigData
{
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    [JsonPropertyName("banner_perc_text")] public string PercentText { get; set => field = value ?? ""; } = "";
    [JsonPropertyName("image_id")] public int ImageId { get; set; } = 29346;
    [JsonPropertyName("image_small_id")] public int ImageSmallId { get; set; } = 1063;
    [JsonPropertyName("start_end_times")] public Dictionary<string, JsonElement> Sales { get; set => field = value ?? []; } = [];

    public bool IsActive(long now) => GetActive(now).Name is not null;
    public long GetSaleEnd(long now) => GetActive(now) is { Name: not null, Frame: var frame } ? frame.End : -1;

    /// Returns the first sale that is active. Its name is null when there is none.
    public (string? Name, TimeFrame Frame) GetActive(long now) => GetAllActive(now).FirstOrDefault();

    public IEnumerable<(string? Name, TimeFrame Frame)> GetAllActive(long now) => Sales
        .Select(static sale => ((string?)sale.Key, Frame: ToFrame(sale.Value)))
        .Where(sale => sale.Frame.IsActive(now));

    /// A missing start or end leaves the period open on that side.
    static TimeFrame ToFrame(JsonElement times) => times.ValueKind != JsonValueKind.Object ? default
        : TimeFrame.From(times.EnumerateObject().ToDictionary(static time => time.Name, static time => ToText(time.Value)), DateFormat);

    static object? ToText(JsonElement time) => time.ValueKind == JsonValueKind.String ? time.GetString() : null;
}

/// Settings of the bonus video, which is offered after the player has claimed a reward.
public sealed class BonusVideoConfigData
{
    [JsonPropertyName("min_level")] public int MinLevel { get; set; }
}
