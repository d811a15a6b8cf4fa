using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Ads;

/// Period in which neighbours pay double for their wishes. The setting that announces it in the store has its times in UTC-8.
sealed record Sale(string? Start, string? End)
{
    public const string Setting = "offerwall_sale_banner";

    const string Format = "yyyy-MM-dd HH:mm:ss";

    static readonly TimeSpan behindUtc = TimeSpan.FromHours(8);

    /// Setting for the store's banner, with the current weekend of double rewards or the next one.
    public static string Announce(DateTime now)
    {
        var weekend = BonusWeekend.After(now);
        var frame = new { start = Tell(weekend.From), end = Tell(weekend.Until) };
        return JsonSerializer.Serialize(new { enabled = true, start_end_times = new Dictionary<string, object> { [$"{weekend.From:yyyyMMdd}"] = frame } });

        static string Tell(DateTime time) => (time - behindUtc).ToString(Format, CultureInfo.InvariantCulture);
    }

    /// Whether there is a sale at any time of that day. Sales from a developer's setting replace the usual weekends.
    public static bool IsOn(Call call, DateTime day)
    {
        if (ConfigurationRoutes.Find(call, Setting) is null) return BonusWeekend.IsOn(day);
        var sales = ConfigurationRoutes.Read<Sales>(call.Data, Setting).Times ?? [];
        return sales.Values.Any(sale => !(Read(sale?.Start) >= day.AddDays(1)) && !(Read(sale?.End) <= day));
    }

    /// Null for a missing time, which means that the sale has no limit on that side.
    static DateTime? Read(string? time) =>
        DateTime.TryParseExact(time, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var read) ? read + behindUtc : null;

    sealed record Sales([property: JsonPropertyName("start_end_times")] Dictionary<string, Sale?>? Times);
}
