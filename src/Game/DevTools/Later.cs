using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Console command that moves the clocks of the game and its server ahead, to see what happens later: `later 24` adds 24 hours. The offset is saved in the data
/// folder, and applies again after a restart.
public static class Later
{
    static string Path => System.IO.Path.Combine(Folders.Data, "later");

    /// Whether the data folder has a clock offset. The game then starts with the developers' tools, since the clock would otherwise jump back.
    public static bool HasClockOffset => Kept > 0;

    static double Kept => File.Exists(Path) && double.TryParse(File.ReadAllText(Path), CultureInfo.InvariantCulture, out double hours) ? hours : 0;

    /// Applies the saved offset. The game and its server each call this before they read the clock.
    public static void Restore()
    {
        if (BuildSettings.IsDebugBuild) Loop.UtcNow = Loop.UtcNow.AddHours(Kept);
    }

    public static void AddCommand() => DebugMenu.AddCommand("later", static hours =>
    {
        if (!double.TryParse(hours, CultureInfo.InvariantCulture, out double given)) throw new ArgumentException($"\"{hours}\" is no number of hours");
        Loop.UtcNow = Loop.UtcNow.AddHours(given);
        File.WriteAllText(Path, (Kept + given).ToString(CultureInfo.InvariantCulture));
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        var request = requests.SetServerTime(Loop.UtcNow, static _ => Engine.Get<MailManager>()?.FetchMail(null, 0), NetworkRequestPriority.High);
        NetworkService.QueueNetworkRequest(request);
    });
}
