using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Stage;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;

namespace Hollyrest.Backend.Players;

/// Routes for the titles that players have earned, and for the one that their profile shows.
static class TitleRoutes
{
    public static void MapTitles(this IEndpointRouteBuilder server)
    {
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Titles (Player INTEGER PRIMARY KEY REFERENCES Players, Title INTEGER NOT NULL)");

        server.Get("titles", static call => Response.Success(new InventoryTransactionResponse { Inventory = Holdings.Of(call).ToResponse() }));
        server.Post<VerrowInventoryAdjustRequest>("titles/adjust", Adjust);
    }

    /// Id of the title that the player has chosen; 0 for none.
    public static int GetChosenTitle(Call call, int player) =>
        call.Data.One($"SELECT Title FROM Titles WHERE Player = {player}", static row => row.GetInt32(0));

    /// Returns false if the player doesn't own the title.
    public static bool Choose(Call call, int title)
    {
        if (title != 0 && Holdings.Of(call).Balance(KeyOf(title)) == 0) return false;
        call.Data.Run($"INSERT INTO Titles (Player, Title) VALUES ({call.PlayerId}, {title}) ON CONFLICT DO UPDATE SET Title = excluded.Title");
        return true;
    }

    static string KeyOf(int title) => Goods.Key(ConstTables.Titles, title);

    /// For developers: gives titles or takes them back.
    static Response<InventoryTransactionResponse> Adjust(Call call, VerrowInventoryAdjustRequest request)
    {
        if (!Product.IsDebugBuild) return Errors.General.NoDebugPermission;
        var titles = request.Adjustments ?? [];
        if (!titles.TrueForAll(static one => Title.All.Any(title => KeyOf(title.Id) == one.CommodityKey))) return VerrowErrors.Titles.NotFound;
        return Holdings.Of(call).Change(new(LedgerEntryType.DebugMenu), titles);
    }
}
