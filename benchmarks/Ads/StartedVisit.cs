using System.Diagnostics;
using System.Globalization;
using Benchmarks.Design;
using Hollyrest;
using Stage;
using Tollmere.Ads;
using Verrow.Common.Ads;

namespace Benchmarks.Ads;

/// Time from the tap on a video until a neighbour's garden fills the window, at 60 frames a second, compared with the half second that a player accepts. The
/// best start counts, since a busy machine takes longer.
sealed class StartedVisit : IMeasure
{
    const double AcceptedSeconds = 0.5, Frame = 1 / 60.0;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    /// Daily limit for videos in the store.
    const int Starts = 3;

    public string Name => "start visit";
    public double Limit => 1;

    public double Ratio()
    {
        NUFManager.SetDisableNUF(true);
        using var game = new LocalGame();
        return Enumerable.Range(0, Starts).Min(static _ => Start()) / AcceptedSeconds;
    }

    static double Start()
    {
        var (ads, canvas) = (Engine.Get<AdsManager>()!, Engine.Get<CanvasManager>()!);
        // Closes the garden of the last start, and then the message that the video was interrupted.
        LocalGame.Until(() =>
        {
            if (canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) canvas.ClearPopupStack();
            return ads.LastRequest is null or { IsFinished: true } && ads.IsAdsReady(ConstAdsPlacements.StoreVideo) && canvas.TopPopup is null;
        });
        var watch = Stopwatch.StartNew();
        ads.TryShowVideo();
        double there = Until(() => canvas.TopPopup?.Get<HouseAdPopup>() is { IsAnimating: false } popup
            && (popup is not GardenVisitAdPopup || popup.Object.Below<ImageLoader>()!.HasImage));
        double live = Until(() => canvas.TopPopup!.Find("live")!.Get<CanvasGroup>()!.Alpha == 1);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"there after {there:0.00} s, one walks through it after {live:0.00} s"));
        // The auction may have chosen an ad without a garden. Its start doesn't count, as it has less to load.
        return canvas.TopPopup!.Get<GardenVisitAdPopup>() is null ? double.PositiveInfinity : there;

        double Until(Func<bool> condition)
        {
            for (double last = watch.Elapsed.TotalSeconds; !condition(); last += Frame)
            {
                if (watch.Elapsed > patience) throw new TimeoutException($"The video never begins, on {CanvasManager.Top}.");
                if (last + Frame - watch.Elapsed.TotalSeconds is > 0 and var left) Thread.Sleep(TimeSpan.FromSeconds(left));
                Loop.Step(Frame);
            }
            return watch.Elapsed.TotalSeconds;
        }
    }
}
