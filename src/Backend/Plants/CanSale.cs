using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Plants;

/// For three days of each month, watering cans cost less.
static class CanSale
{
    const string IsOn = "watering_can_sale_enabled", Start = "watering_can_sale_start", End = "watering_can_sale_end", Discount = "watering_can_sale_discount";
    const int FirstDay = 20, Days = 3;

    /// Who taps in the last minute pays what stood on the button, also after the can was poured.
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    /// Of the sale that runs or has just ended, or else of the next: a game may stay open until then.
    public static Dictionary<string, string> SettingsAt(DateTime now)
    {
        var month = now.Date.AddDays(1 - now.Day);
        if (now >= month.AddDays(FirstDay - 1 + Days) + patience) month = month.AddMonths(1);
        var from = new DateTimeOffset(month.AddDays(FirstDay - 1), TimeSpan.Zero);
        return new() { [IsOn] = "true", [Start] = $"{from.ToUnixTimeSeconds()}", [End] = $"{from.AddDays(Days).ToUnixTimeSeconds()}", [Discount] = "0.25" };
    }

    /// In diamonds, and rounded as on the button.
    public static long PriceOf(Call call)
    {
        int usual = WaterIn(call) * ConfigurationRoutes.Find(call, "diamond_to_water_ratio", Prices.DiamondsForDrop);
        bool isRunning = ConfigurationRoutes.Find(call, IsOn, false)
            && ConfigurationRoutes.Find(call, Start, 0) < Seconds(call.Now) && Seconds(call.Now - patience) < ConfigurationRoutes.Find(call, End, 0);
        return isRunning ? (long)MathF.Round((1 - ConfigurationRoutes.Find(call, Discount, 0f)) * usual) : usual;

        static double Seconds(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;
    }

    /// Drops that a can holds.
    public static int WaterIn(Call call) => ConfigurationRoutes.Find(call, "watering_can_water", Prices.WaterInCan);
}
