using System.Text.Json;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Reads the layout of a store: a list of commands for titles, columns and storefronts, which the server can change at any time.
public static class StoreLayoutReader
{
    /// Falls back to the built-in layout if the server's can't be parsed. A store that isn't in the layout is empty.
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
