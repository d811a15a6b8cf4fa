using System.Collections;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Tells the player when hardly anything gets through.
public class ConnectionManager : Component
{
    // Seconds.
    const double BetweenChecks = 5, WhileAnotherErrorShows = 2, WhileTheNoticeShows = 0.5, AfterTheNotice = 15, BetweenKnocks = 2, LongestKnock = 4;

    public static bool HasInternetConnection() => Machine.Network != Reachability.None;

    /// Nothing gets through, whether the device knows it or not.
    public static bool IsCutOff => !HasInternetConnection() || !WebRequest.HasAnswers;

    /// One download that stands still is enough. But a server that answers otherwise is still making what it doesn't send: a slow machine is no bad line.
    static async Task<bool> IsGood() =>
        HasInternetConnection() && (!AssetManager.CheckSlowDownloads() || AssetManager.HaveSlowDownloadsToBegin && await Knock());

    public override void OnStart()
    {
        Run(Watch());
        Run(KeepKnocking());
    }

    /// Until the server answers again: perhaps nobody else asks it for anything.
    static IEnumerator KeepKnocking()
    {
        while (true)
        {
            yield return Wait.RealSeconds(BetweenKnocks);
            if (!WebRequest.HasAnswers) yield return Knock();
        }
    }

    /// Whether the server answers. One that is closed says why, which no file of its does.
    public static async Task<bool> Knock()
    {
        using var knock = new WebRequest("GET", $"{EnvironmentSettings.Server}/clientcheck");
        await knock.Send(LongestKnock);
        MaintenanceModeHelper.ProcessApiResponse(knock.StatusCode, knock.Data, knock.Data.Length);
        return knock.Result == WebResult.Success;
    }

    Task? opening;

    /// Until the server answers and is open. Whoever waits for that shares the knocks of the others.
    public Task UntilOpen() => opening is { IsCompleted: false } ? opening : opening = KnockUntilOpen();

    static async Task KnockUntilOpen()
    {
        while (IsCutOff || !await Knock()) await Wait.RealSeconds(BetweenKnocks);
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
            var look = IsGood();
            if (!look.IsCompleted) yield return look;
            bool isGood = look.Result;
            double pause = BetweenChecks;
            // A short gap is no reason to bother anybody.
            if (!isGood && !wasGood && CanvasManager.Instance is { } canvas)
            {
                if (canvas.ErrorPopupCount > 0) pause = WhileAnotherErrorShows;
                else
                {
                    var notice = canvas.ErrorMessage(ErrorMessages.PoorConnection);
                    while (notice is { IsDestroyed: false, IsActive: true }) yield return Wait.RealSeconds(WhileTheNoticeShows);
                    yield return Wait.RealSeconds(AfterTheNotice);
                }
            }
            wasGood = isGood;
            yield return Wait.RealSeconds(pause);
        }
    }
}
