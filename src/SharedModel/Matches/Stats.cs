using System.Globalization;

namespace Kinloft.Common;

/// A player's named counters, stored in a map that may contain other values too. Changes to the counters update LastUpdated.
public class Stats(Dictionary<string, object?>? data)
{
    const string LastUpdated = nameof(LastUpdated);

    readonly Dictionary<string, object?> data = data ?? [];

    public Stats() : this(null) { }

    public long Ties { get => GetLong(nameof(Ties)); set => SetLong(nameof(Ties), value); }
    public long Wins { get => GetLong(nameof(Wins)); set => SetLong(nameof(Wins), value); }
    public long Losses { get => GetLong(nameof(Losses)); set => SetLong(nameof(Losses), value); }
    public long Resigns { get => GetLong(nameof(Resigns)); set => SetLong(nameof(Resigns), value); }
    public long GamesPlayed { get => GetLong(nameof(GamesPlayed)); set => SetLong(nameof(GamesPlayed), value); }
    public long GamesCompleted { get => GetLong(nameof(GamesCompleted)); set => SetLong(nameof(GamesCompleted), value); }
    public long HighScore { get => GetLong(nameof(HighScore)); set => SetLong(nameof(HighScore), value); }
    public long LowScore { get => GetLong(nameof(LowScore)); set => SetLong(nameof(LowScore), value); }
    public long TotalScore { get => GetLong(nameof(TotalScore)); set => SetLong(nameof(TotalScore), value); }
    public long RoundTotalScore { get => GetLong(nameof(RoundTotalScore)); set => SetLong(nameof(RoundTotalScore), value); }
    public long RoundsPlayed { get => GetLong(nameof(RoundsPlayed)); set => SetLong(nameof(RoundsPlayed), value); }

    public long AverageScore => Average(TotalScore, GamesCompleted);
    public long RoundAverageScore => Average(RoundTotalScore, RoundsPlayed);

    public int? Version { get => data.Get<int?>(nameof(Version)); set => data[nameof(Version)] = value; }

    public Dictionary<string, object?> GetUnderlyingData() => data;

    public Stats Clone() => new(new Dictionary<string, object?>(data));

    public int Count() => data.Count;

    public long GetLong(string name) => ToLong(data.GetValueOrDefault(name));

    /// Also parses counters that are stored as text. Returns 0 if the text isn't a number.
    public long TryGetLong(string name) =>
        GetString(name) is not { } text ? GetLong(name) : long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public long SetLong(string name, long value)
    {
        Write(name, value);
        return value;
    }

    public long Set(string name, long amount) => SetLong(name, amount);

    public void Set(IEnumerable<KeyValuePair<string, long>> values)
    {
        foreach (var (name, value) in values) data[name] = value;
        data[LastUpdated] = DateTime.UtcNow;
    }

    public long Increment(string name, long amount) => SetLong(name, GetLong(name) + amount);

    /// Keeps the lower value. Zero means that there is no value yet, both for the old and for the new one.
    public long SetMin(string name, long roundMin)
    {
        var old = GetLong(name);
        return roundMin != 0 && (old == 0 || roundMin < old) ? SetLong(name, roundMin) : old;
    }

    public long SetMax(string name, long amount) => SetLong(name, Math.Max(GetLong(name), amount));

    public string? GetString(string name) => data.GetValueOrDefault(name) as string;

    public void SetString(string name, string value) => Write(name, value);

    public bool Remove(string name)
    {
        data[LastUpdated] = DateTime.UtcNow;
        return data.Remove(name);
    }

    public Dictionary<string, long> GetLongs(string namesPrefix) =>
        data.Where(entry => entry.Key.StartsWith(namesPrefix, StringComparison.Ordinal)).ToDictionary(entry => entry.Key, entry => ToLong(entry.Value));

    /// Returns all entries whose values are whole numbers, or texts that can be parsed as such.
    public Dictionary<string, long> ToDictionary()
    {
        Dictionary<string, long> numbers = [];
        foreach (var (name, value) in data)
            if (long.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var number)) numbers[name] = number;
        return numbers;
    }

    /// Rounded to the nearest whole number, halves to the even one.
    public static long Average(long numerator, long denominator) =>
        denominator == 0 ? 0 : (long)Math.Round((double)numerator / denominator);

    void Write(string name, object value)
    {
        data[LastUpdated] = DateTime.UtcNow;
        data[name] = value;
    }

    static long ToLong(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);
}
