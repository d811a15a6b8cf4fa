using System.Text.Json;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The order in which a store shows its things: commands that the server may change at any time.
public static class StoreLayout
{
    /// What can't be read leaves the layout that came with the game. A store that isn't named is empty.
    public static List<Dictionary<string, object?>> Read(string store) =>
        Read(Configs.StoreMappingContextOrder, store) ?? Read(StoreDisplayDetails.DefaultDisplayDetails, store) ?? [];

    static List<Dictionary<string, object?>>? Read(string layouts, string store)
    {
        try
        {
            return JSONUtils.Parse(layouts) is Dictionary<string, object?> all ? [.. all.GetList(store).OfType<Dictionary<string, object?>>()] : null;
        }
        catch (JsonException exception)
        {
            Log.LogException(exception);
            return null;
        }
    }
}
