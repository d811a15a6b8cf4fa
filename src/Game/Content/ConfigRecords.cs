using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Hollyrest;

// What stands as JSON in single settings of the game's own.

public sealed class AchievementToastConfigData
{
    /// How many may stand on the screen at once, and for how many seconds.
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

/// The levels at which the game asks how it is liked.
public sealed class RateAppConfigData
{
    public List<string> PlayerLevels { get; set; } = [];

    public List<int> UserLevels =>
        [.. PlayerLevels.Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out int level) ? level : 0).Where(static level => level > 0)];
}

/// Hours of the day in which nobody wants to hear from a game.
public sealed class NotificationBlackoutConfigData
{
    public int Start { get; set; }
    public int End { get; set; }

    /// Past midnight when it ends earlier than it starts.
    public bool IsQuiet(int hour) => Start <= End ? Start <= hour && hour < End : hour >= Start || hour < End;

    public override string ToString() => $"start:{Start}  end:{End}";
}

/// From when until when something holds, in unix seconds; an end of 0 is none.
public readonly record struct TimeFrame(long Start, long End)
{
    public bool IsActive(long now) => Start < now && (now < End || End == 0);

    /// Content writes times in a zone of its own.
    public static TimeFrame From(IReadOnlyDictionary<string, object?> dict, string format) =>
        new(dict.GetDateFromString("start", format, 0), dict.GetDateFromString("end", format, 0));
}

/// When the wall of offers has a sale, and how it looks then.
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

    /// The first sale that there is now; no name when there is none.
    public (string? Name, TimeFrame Frame) GetActive(long now) => GetAllActive(now).FirstOrDefault();

    public IEnumerable<(string? Name, TimeFrame Frame)> GetAllActive(long now) => Sales
        .Select(static sale => ((string?)sale.Key, Frame: ToFrame(sale.Value)))
        .Where(sale => sale.Frame.IsActive(now));

    /// What isn't named doesn't limit it.
    static TimeFrame ToFrame(JsonElement times) => times.ValueKind != JsonValueKind.Object ? default
        : TimeFrame.From(times.EnumerateObject().ToDictionary(static time => time.Name, static time => ToText(time.Value)), DateFormat);

    static object? ToText(JsonElement time) => time.ValueKind == JsonValueKind.String ? time.GetString() : null;
}

/// What is offered beside a reward.
public sealed class BonusVideoConfigData
{
    [JsonPropertyName("min_level")] public int MinLevel { get; set; }
}
