using System.Text.Json.Serialization;

namespace Aldervane.FrequencyCapping;

/// The time for which an option counts. It begins with the first impression after the last one's end.
public sealed class FrequencyWindow
{
    internal static readonly DateTime Latest = new(9999, 12, 31, 0, 0, 0, DateTimeKind.Utc);

    [JsonPropertyName("startJson"), JsonInclude] long StoredStart { get => ToUnixTime(Start); set => Start = FromUnixTime(value); }
    [JsonPropertyName("endJson"), JsonInclude] long StoredEnd { get => ToUnixTime(End); set => End = FromUnixTime(value); }
    [JsonPropertyName("totalImpressions")] public int TotalImpressions { get; set; }
    [JsonPropertyName("frequencyOption")] public FrequencyOption FrequencyOption { get; init; }

    /// Null until the first impression.
    [JsonIgnore] public DateTime? Start { get; set; }
    [JsonIgnore] public DateTime? End { get; set; }

    internal bool Allows(DateTime now) => !IsOpen(now) || TotalImpressions < FrequencyOption.Impressions;

    /// A clock that was ahead leaves one that hasn't begun yet, and counts for nothing. Small corrections of the clock don't make it one.
    bool IsOpen(DateTime now) => now <= End && !(now.AddMinutes(1) < Start);

    internal void RestartWhenExpired(DateTime now)
    {
        if (IsOpen(now)) return;
        (Start, End, TotalImpressions) = (now, FrequencyPeriodCalculator.CalculateEnd(FrequencyOption.Unit, now, FrequencyOption.Period), 0);
    }

    /// In whole seconds, of which 0 stands for none.
    static long ToUnixTime(DateTime? time) => time is { } moment ? (long)Math.Round((moment - DateTime.UnixEpoch).TotalSeconds) : 0;
    static DateTime? FromUnixTime(long seconds) => seconds == 0 ? null : DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, 0, ToUnixTime(Latest)));
}
