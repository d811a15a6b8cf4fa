using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Takes the game and its server some hours on, to see what waits there, letters too: `later 24`. They stay there when the game starts again.
public static class Later
{
    static string Path => System.IO.Path.Combine(Folders.Data, "later");

    /// Whoever goes on with such a folder needs the developers' tools, or it would be earlier than it was.
    public static bool IsAhead => Kept > 0;

    static double Kept => File.Exists(Path) && double.TryParse(File.ReadAllText(Path), CultureInfo.InvariantCulture, out double hours) ? hours : 0;

    /// For each of the two processes, before it looks at the clock.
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
