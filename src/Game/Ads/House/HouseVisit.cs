using Hollyrest;
using Kinloft.Client.Services;
using Verrow.Client;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// A walk through a neighbour's garden.
public sealed class HouseVisit(VisitResponse visit, EntryResultData garden, ChallengeData challenge) : HouseScene
{
    public override string Name => garden.EntryId ?? "";
    public override double Price => 2;

    public VisitResponse Visit => visit;
    public string? Picture => garden.LargeImage;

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
        Package[] picture = prepared.Picture is { } address ? [PackageCreator.CreateRenderImagePackage(address, null)] : [];
        return await prepared.Fetch(prepared.Things.OfType<string>().Append(prepared.Scene), picture) ? prepared : null;
    }

    protected override SceneObject? Open(CanvasManager canvas) => canvas.OpenPopup<HouseVisitPopup>(this);

    public Task<VisitedGarden?> Enter() => VisitedGarden.Load(Scene, [.. Things]);
}
