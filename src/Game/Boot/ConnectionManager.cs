using System.Collections;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Monitors the connection to the server, and tells the player when it is poor.
public class ConnectionManager : Component
{
    // Seconds.
    const double CheckInterval = 5, OtherErrorCheckInterval = 2, NoticeCheckInterval = 0.5, DelayAfterNotice = 15, PingInterval = 2, PingTimeout = 4;

    public static bool HasInternetConnection() => Machine.Network != Reachability.None;

    /// Whether the server can't be reached, even if the device has a network.
    public static bool IsServerUnreachable => !HasInternetConnection() || !WebRequest.HasConnection;

    /// A single stalled download counts as a bad connection. If none has received any data but the server answers a ping, it is still generating the files.
    static async Task<bool> IsConnectionGood() =>
        HasInternetConnection() && (!AssetManager.CheckSlowDownloads() || AssetManager.HasNoSlowDownloadStarted && await PingServer());

    public override void OnStart()
    {
        Run(Watch());
        Run(PingUntilAnswered());
    }

    /// Pings the server until it answers again, because there may be no other request that would notice it.
    static IEnumerator PingUntilAnswered()
    {
        while (true)
        {
            yield return Wait.RealSeconds(PingInterval);
            if (!WebRequest.HasConnection) yield return PingServer();
        }
    }

    /// Pings the server. During maintenance, the response contains the reason, unlike that of a file.
    public static async Task<bool> PingServer()
    {
        using var knock = new WebRequest("GET", $"{EnvironmentSettings.Server}/clientcheck");
        await knock.Send(PingTimeout);
        MaintenanceModeHelper.ProcessApiResponse(knock.StatusCode, knock.Data, knock.Data.Length);
        return knock.Result == WebResult.Success;
    }

    Task? opening;

    /// Completes when the server answers and isn't under maintenance. All callers share the same pings.
    public Task WaitForServer() => opening is { IsCompleted: false } ? opening : opening = PingUntilAvailable();

    static async Task PingUntilAvailable()
    {
        while (IsServerUnreachable || !await PingServer()) await Wait.RealSeconds(PingInterval);
    }

    static IEnumerator Watch()
    {
        if (!HasInternetConnection())
        {
            var notice = CanvasManager.Instance?.ErrorMessage(ErrorMessages.ConnectionRequired);
            yield return Wait.Until(HasInternetConnection);
            ServerNotices.Close(ref notice);
        }
        for (bool wasGood = true; ;)
        {
            var look = IsConnectionGood();
            if (!look.IsCompleted) yield return look;
            bool isGood = look.Result;
            double pause = CheckInterval;
            // A short gap is no reason to bother anybody.
            if (!isGood && !wasGood && CanvasManager.Instance is { } canvas)
            {
                if (canvas.ErrorPopupCount > 0) pause = OtherErrorCheckInterval;
                else
                {
                    var notice = canvas.ErrorMessage(ErrorMessages.PoorConnection);
                    while (notice is { IsDestroyed: false, IsActive: true }) yield return Wait.RealSeconds(NoticeCheckInterval);
                    yield return Wait.RealSeconds(DelayAfterNotice);
                }
            }
            wasGood = isGood;
            yield return Wait.RealSeconds(pause);
        }
    }
}
