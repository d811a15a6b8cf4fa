using SharedModel;

namespace Hollyrest.Backend.Content;

/// All tables of a month.
static class GameTables
{
    public static Dictionary<string, byte[]> Make(DateTime month)
    {
        using var tables = new Tables();
        tables.WriteCatalogue();
        tables.WriteItems(month);
        tables.WriteChallenges(month.AddYears(-2), month.AddMonths(2));
        tables.WriteNursery();
        tables.WriteProgress(month);
        tables.WriteEvents(month);
        tables.WriteMedia(month);
        tables.Write("client_strings", GameText.All);
        return tables.ToFiles();
    }
}
