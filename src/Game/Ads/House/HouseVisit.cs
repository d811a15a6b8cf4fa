using Hollyrest;
using Kinloft.Client.Services;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// A walk through a neighbour's garden. Everything that stands there is on this device before anybody is asked in.
public sealed class HouseVisit(VisitResponse visit, EntryResultData garden, ChallengeData challenge) : IHouseScene
{
    readonly TaskCompletionSource<bool> end = new();

    public string Name => garden.EntryId ?? "";

    public VisitResponse Visit => visit;
    public string? Picture => garden.LargeImage;
    public bool IsRewarded { get; set; } = true;

    /// For staying to the end.
    public LineItem Reward { get; set; }

    string Scene => challenge.Scene!;

    /// What stands in each slot; null in an empty one.
    IEnumerable<string?> Things => garden.Items.Select(static item => GlobalData.GameData?.Items[item]?.Prefab);

    /// Null when nobody is at home, or something can't be had.
    public static async Task<IHouseScene?> Prepare()
    {
        var answer = await KinloftAPI.Get<VisitResponse>("ads/visit");
        if (answer.Data is not { Garden: { } dto } visit) return null;
        var garden = new EntryResultData().Set(dto);
        if (GlobalData.GameData?.Challenges[garden.EventId] is not { Scene: not null } challenge) return null;
        var prepared = new HouseVisit(visit, garden, challenge);
        return await prepared.Fetch() ? prepared : null;
    }

    /// One after the other: the game that goes on meanwhile comes first.
    async Task<bool> Fetch()
    {
        var packages = Things.OfType<string>().Append(Scene).Distinct().Select(static address => PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(address), null));
        if (Picture is { } picture) packages = packages.Append(PackageCreator.CreateRenderImagePackage(picture, null));
        try
        {
            foreach (var package in packages.Where(static package => !package.IsCachedOnDisk)) await package.Download();
            return true;
        }
        catch (Exception exception)
        {
            Log.LogChannel($"{Name} can't be visited: {exception.Message}", Log.Channel.Ads);
            return false;
        }
    }

    public Task<bool> Show(string placement, bool isRewarded)
    {
        (IsRewarded, Reward) = (isRewarded, Engine.Get<AdsManager>()?.GetVideoData(placement).NextReward ?? default);
        if (Engine.Get<CanvasManager>()?.OpenPopup<HouseVisitPopup>(this) is null) throw new InvalidOperationException("There is nowhere to show it.");
        return end.Task;
    }

    public void End(bool isSeen) => end.TrySetResult(isSeen);

    public Task<VisitedGarden?> Enter() => VisitedGarden.Load(Scene, [.. Things]);
}
