using Hollyrest;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// Base of house ads that have a popup. Everything they show is downloaded before they are offered, so that they start without a delay.
public abstract class HouseAd : IHouseAd
{
    readonly TaskCompletionSource<bool> end = new();

    public abstract string Name { get; }
    public abstract double Price { get; }

    public bool IsRewarded { get; set; } = true;

    /// For staying to the end.
    public LineItem Reward { get; set; }

    protected abstract SceneObject? Open(CanvasManager canvas);

    public Task<bool> Show(string placement, bool isRewarded)
    {
        (IsRewarded, Reward) = (isRewarded, isRewarded ? Engine.Get<AdsManager>()?.GetVideoData(placement).NextReward ?? default : default);
        if (CanvasManager.Instance is not { } canvas || Open(canvas) is null) throw new InvalidOperationException("There is nowhere to show it.");
        return end.Task;
    }

    public void End(bool isSeen) => end.TrySetResult(isSeen);

    /// Downloads assets one after the other, so that the running game keeps most of the bandwidth. Returns false if one of them fails.
    internal static async Task<bool> Fetch(string name, IEnumerable<string> things, params IEnumerable<Package> others)
    {
        var packages = things.Distinct()
            .Select(static address => PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(address), null)).Concat(others);
        try
        {
            foreach (var package in packages.Where(static package => !package.IsCachedOnDisk)) await package.Download();
            return true;
        }
        catch (Exception exception)
        {
            Log.LogChannel($"{name} can't be shown: {exception.Message}", Log.Channel.Ads);
            return false;
        }
    }
}
