using Benchmarks.Design;
using Hollyrest;
using Tollmere.Ads;
using Verrow.Common.Ads;

namespace Benchmarks.Ads;

/// Longest frame while the ad that shows a neighbour's garden opens, loads or closes, compared with a usual frame of the player's own garden.
sealed class OpenedVisit : IMeasure
{
    public string Name => "open visit";
    public double Limit => 2;

    public double Ratio()
    {
        using var game = new LocalGame();
        var preparing = GardenVisitAd.Prepare();
        LocalGame.Until(() => preparing.IsCompleted);
        var visit = preparing.Result ?? throw new InvalidOperationException("Nobody is at home.");
        return LocalGame.MeasureLongestFrame(round =>
        {
            if (round % 2 == 0) _ = visit.Show(ConstAdsPlacements.StoreVideo, isRewarded: true);
            else Engine.Get<CanvasManager>()!.ClearPopupStack();
        });
    }
}
