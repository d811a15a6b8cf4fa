using Benchmarks.Design;
using Hollyrest;
using Tollmere.Ads;
using Verrow.Common.Ads;

namespace Benchmarks.Ads;

/// The longest frame in which a neighbour's garden opens above the player's own, is put up or goes away; compared with a usual one of the garden.
sealed class OpenedVisit : IMeasure
{
    public string Name => "open visit";
    public double Limit => 2;

    public double Ratio()
    {
        using var game = new LocalGame();
        var preparing = HouseVisit.Prepare();
        LocalGame.Until(() => preparing.IsCompleted);
        var visit = preparing.Result ?? throw new InvalidOperationException("Nobody is at home.");
        return LocalGame.Stutter(round =>
        {
            if (round % 2 == 0) _ = visit.Show(ConstAdsPlacements.StoreVideo, isRewarded: true);
            else Engine.Get<CanvasManager>()!.ClearPopupStack();
        });
    }
}
