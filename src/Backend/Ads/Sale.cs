using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Ads;

/// When neighbours thank with twice as much. The store announces it, and reads times eight hours behind UTC.
sealed record Sale(string? Start, string? End)
{
    public const string Setting = "offerwall_sale_banner";

    const string Format = "yyyy-MM-dd HH:mm:ss";

    static readonly TimeSpan behind = TimeSpan.FromHours(8);

    /// The next generous weekend.
    public static string Announce(DateTime now)
    {
        var weekend = GenerousWeekend.After(now);
        var frame = new { start = Tell(weekend.From), end = Tell(weekend.Until) };
        return JsonSerializer.Serialize(new { enabled = true, start_end_times = new Dictionary<string, object> { [$"{weekend.From:yyyyMMdd}"] = frame } });

        static string Tell(DateTime time) => (time - behind).ToString(Format, CultureInfo.InvariantCulture);
    }

    /// For some time of that day. Sales that somebody has set take the place of the weekends.
    public static bool IsOn(Call call, DateTime day)
    {
        if (ConfigurationRoutes.Find(call, Setting) is null) return GenerousWeekend.Includes(day);
        var sales = ConfigurationRoutes.Read<Sales>(call.Data, Setting).Times ?? [];
        return sales.Values.Any(sale => !(Read(sale?.Start) >= day.AddDays(1)) && !(Read(sale?.End) <= day));
    }

    /// What isn't named doesn't limit it.
    static DateTime? Read(string? time) =>
        DateTime.TryParseExact(time, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var read) ? read + behind : null;

    sealed record Sales([property: JsonPropertyName("start_end_times")] Dictionary<string, Sale?>? Times);
}
