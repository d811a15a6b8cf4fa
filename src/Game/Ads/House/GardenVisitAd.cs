using Hollyrest;
using Kinloft.Client.Services;
using Verrow.Client;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// House ad that leads through the garden of a neighbour.
public sealed class GardenVisitAd(VisitResponse visit, EntryResultData garden, ChallengeData challenge) : HouseAd
{
    public override string Name => garden.EntryId ?? "";
    public override double Price => 2;

    public VisitResponse Visit => visit;
    public string? Picture => garden.LargeImage;

    string Scene => challenge.Scene!;

    /// Asset for each slot of the garden; null for an empty slot.
    IEnumerable<string?> SlotAssets => garden.Items.Select(static item => GlobalData.GameData?.Items[item]?.Prefab);

    /// Asks the server for a garden and downloads its assets. Null if there is none or a download fails.
    public static async Task<IHouseAd?> Prepare()
    {
        var answer = await KinloftAPI.Get<VisitResponse>("ads/visit");
        if (answer.Data is not { Garden: { } dto } visit) return null;
        var garden = new EntryResultData().Set(dto);
        if (GlobalData.GameData?.Challenges[garden.EventId] is not { Scene: not null } challenge) return null;
        var prepared = new GardenVisitAd(visit, garden, challenge);
        Package[] picture = prepared.Picture is { } address ? [PackageCreator.CreateRenderImagePackage(address, null)] : [];
        return await Fetch(prepared.Name, prepared.SlotAssets.OfType<string>().Append(prepared.Scene), picture) ? prepared : null;
    }

    protected override SceneObject? Open(CanvasManager canvas) => canvas.OpenPopup<GardenVisitAdPopup>(this);

    public Task<VisitedGarden?> Enter() => VisitedGarden.Load(Scene, [.. SlotAssets]);
}
