using System.Collections;

namespace Hollyrest;

/// Tells the player when hardly anything gets through.
public class ConnectionManager : Component
{
    // Seconds.
    const double BetweenChecks = 5, WhileAnotherErrorShows = 2, AfterTheNotice = 15;

    public static bool HasInternetConnection() => Machine.Network != Reachability.None;

    /// One download that stands still is enough.
    static bool IsGood() => HasInternetConnection() && !AssetManager.CheckSlowDownloads();

    public override void OnStart() => Run(Watch());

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
                    yield return Wait.While(() => notice is { IsDestroyed: false, IsActive: true });
                    yield return Wait.RealSeconds(AfterTheNotice);
                }
            }
            wasGood = isGood;
            yield return Wait.RealSeconds(pause);
        }
    }
}
