using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Takes the game and its server some hours on, to see what waits there: `later 24`.
static class Later
{
    public static void AddCommand() => DebugMenu.AddCommand("later", static hours =>
    {
        if (!double.TryParse(hours, CultureInfo.InvariantCulture, out double given)) return;
        Loop.UtcNow = Loop.UtcNow.AddHours(given);
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        NetworkService.QueueNetworkRequest(requests.SetServerTime(Loop.UtcNow, null, NetworkRequestPriority.High));
    });
}
