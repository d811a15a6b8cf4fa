using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Plants;

/// Monthly sale of watering cans, which lasts three days.
static class WateringCanSale
{
    const string IsOn = "watering_can_sale_enabled", Start = "watering_can_sale_start", End = "watering_can_sale_end", Discount = "watering_can_sale_discount";
    const int FirstDay = 20, Days = 3;

    /// Grace period after the sale, so that players who tap in the last minute pay the price on the button.
    static readonly TimeSpan gracePeriod = TimeSpan.FromMinutes(5);

    /// Returns the settings of the current sale, or of the next one after the grace period. Games need them ahead, since they may stay open until then.
    public static Dictionary<string, string> SettingsAt(DateTime now)
    {
        var month = now.Date.AddDays(1 - now.Day);
        if (now >= month.AddDays(FirstDay - 1 + Days) + gracePeriod) month = month.AddMonths(1);
        var from = new DateTimeOffset(month.AddDays(FirstDay - 1), TimeSpan.Zero);
        return new() { [IsOn] = "true", [Start] = $"{from.ToUnixTimeSeconds()}", [End] = $"{from.AddDays(Days).ToUnixTimeSeconds()}", [Discount] = "0.25" };
    }

    /// Price of a watering can in diamonds, rounded as on the game's button.
    public static long PriceOf(Call call)
    {
        int usual = WaterPerCan(call) * ConfigurationRoutes.Find(call, "diamond_to_water_ratio", Prices.DiamondsForDrop);
        bool isRunning = ConfigurationRoutes.Find(call, IsOn, false)
            && ConfigurationRoutes.Find(call, Start, 0) < Seconds(call.Now) && Seconds(call.Now - gracePeriod) < ConfigurationRoutes.Find(call, End, 0);
        return isRunning ? (long)MathF.Round((1 - ConfigurationRoutes.Find(call, Discount, 0f)) * usual) : usual;

        static double Seconds(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;
    }

    /// Drops that a can holds.
    public static int WaterPerCan(Call call) => ConfigurationRoutes.Find(call, "watering_can_water", Prices.WaterInCan);
}
