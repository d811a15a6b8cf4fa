using System.Globalization;

namespace Hollyrest;

/// Console command that completes the plant collection of a region, to see what follows: `grown 1`.
static class Grown
{
    public static void AddCommand() => DebugMenu.AddCommand("grown", static async region =>
    {
        if (!int.TryParse(region, CultureInfo.InvariantCulture, out int given)) return;
        await NurtureServices.DebugCompleteCollections(given);
        if (Engine.Get<NurtureManager>() is not { } manager) return;
        await manager.FetchProgress();
        await manager.FetchAvailableNurtureCollections();
    });
}
