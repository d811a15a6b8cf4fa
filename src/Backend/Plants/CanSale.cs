using System.Globalization;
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

    /// In diamonds.
    public static long PriceOf(Call call)
    {
        const int Usual = Prices.WaterInCan * Prices.DiamondsForDrop;
        bool isRunning = ConfigurationRoutes.Find(call, IsOn) == "true" && Read(Start) < Seconds(call.Now) && Seconds(call.Now - patience) < Read(End);
        return isRunning ? (long)Math.Round((1 - Read(Discount)) * Usual) : Usual;

        double Read(string setting) => double.Parse(ConfigurationRoutes.Find(call, setting)!, CultureInfo.InvariantCulture);
        static double Seconds(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;
    }
}
