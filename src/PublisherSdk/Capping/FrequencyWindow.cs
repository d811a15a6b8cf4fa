using System.Text.Json.Serialization;

namespace Aldervane.FrequencyCapping;

/// Time window in which impressions are counted for an option. After its end, the next impression or the next call of NextOpportunity starts a new one.
public sealed class FrequencyWindow
{
    internal static readonly DateTime MaxTime = new(9999, 12, 31, 0, 0, 0, DateTimeKind.Utc);

    [JsonPropertyName("startJson"), JsonInclude] long StoredStart { get => ToUnixTime(Start); set => Start = FromUnixTime(value); }
    [JsonPropertyName("endJson"), JsonInclude] long StoredEnd { get => ToUnixTime(End); set => End = FromUnixTime(value); }
    [JsonPropertyName("totalImpressions")] public int TotalImpressions { get; set; }
    [JsonPropertyName("frequencyOption")] public FrequencyOption FrequencyOption { get; init; }

    /// Null until the first impression.
    [JsonIgnore] public DateTime? Start { get; set; }
    [JsonIgnore] public DateTime? End { get; set; }

    internal bool Allows(DateTime now) => !IsOpen(now) || TotalImpressions < FrequencyOption.Impressions;

    /// Clock changes: a window that starts in the future was created while the clock was ahead, and is ignored. Corrections of up to a minute are tolerated.
    bool IsOpen(DateTime now) => now <= End && !(now.AddMinutes(1) < Start);

    internal void RestartWhenExpired(DateTime now)
    {
        if (IsOpen(now)) return;
        (Start, End, TotalImpressions) = (now, FrequencyPeriodCalculator.CalculateEnd(FrequencyOption.Unit, now, FrequencyOption.Period), 0);
    }

    /// Unix time in whole seconds; 0 stands for null.
    static long ToUnixTime(DateTime? time) => time is { } moment ? (long)Math.Round((moment - DateTime.UnixEpoch).TotalSeconds) : 0;
    static DateTime? FromUnixTime(long seconds) => seconds == 0 ? null : DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, 0, ToUnixTime(MaxTime)));
}
