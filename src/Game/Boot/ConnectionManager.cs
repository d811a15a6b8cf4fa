using System.Collections;

namespace Hollyrest;

/// Tells the player when hardly anything gets through.
public class ConnectionManager : Component
{
    // Seconds.
    const double BetweenChecks = 5, WhileAnotherErrorShows = 2, AfterTheNotice = 15, BetweenKnocks = 2, LongestKnock = 4;

    public static bool HasInternetConnection() => Machine.Network != Reachability.None;

    /// Nothing gets through, whether the device knows it or not.
    public static bool IsCutOff => !HasInternetConnection() || !WebRequest.HasAnswers;

    /// One download that stands still is enough.
    static bool IsGood() => HasInternetConnection() && !AssetManager.CheckSlowDownloads();

    public override void OnStart()
    {
        Run(Watch());
        Run(Knock());
    }

    /// Until the server answers again: perhaps nobody else asks it for anything.
    static IEnumerator Knock()
    {
        while (true)
        {
            yield return Wait.RealSeconds(BetweenKnocks);
            if (WebRequest.HasAnswers) continue;
            using var knock = new WebRequest("GET", $"{EnvironmentSettings.Server}/clientcheck");
            _ = knock.Send();
            double end = Loop.UnscaledNow + LongestKnock;
            yield return Wait.Until(() => knock.IsDone || Loop.UnscaledNow > end);
        }
    }

    static IEnumerator Watch()
    {
        if (!HasInternetConnection())
        {
            Engine.Get<CanvasManager>()?.ErrorMessage(ErrorMessages.ConnectionRequired);
            yield return Wait.Until(HasInternetConnection);
        }
        for (bool wasGood = true; ;)
        {
            bool isGood = IsGood();
            double pause = BetweenChecks;
            // A short gap is no reason to bother anybody.
            if (!isGood && !wasGood && Engine.Get<CanvasManager>() is { } canvas)
            {
                if (canvas.ErrorPopupCount > 0) pause = WhileAnotherErrorShows;
                else
                {
                    var notice = canvas.ErrorMessage(ErrorMessages.PoorConnection);
                    yield return Wait.While(() => notice is { IsDestroyed: false, IsActive: true } && !IsGood());
                    // Nobody need close what is over.
                    if (notice.Exists() && notice == canvas.TopPopup) canvas.CloseErrorPopup();
                    yield return Wait.RealSeconds(AfterTheNotice);
                }
            }
            wasGood = isGood;
            yield return Wait.RealSeconds(pause);
        }
    }
}
