using Hollyrest;

namespace Tollmere.Ads;

/// House ad that shows how a plant grows from the seed to the bloom.
public sealed class PlantGrowthAd(NurtureCMSData plant) : HouseAd
{
    public override string Name => $"plant-{plant.Id}";
    public override double Price => PriceOf(plant);

    public ItemData? Item => GlobalData.GameData?.Items[plant.ItemId];

    /// Growth stages after the seed.
    public IReadOnlyList<NurtureStageCMSData> Stages { get; } =
        [.. plant.StageIds.Skip(1).Select(static id => GlobalData.GameData?.NurtureStages[id]).OfType<NurtureStageCMSData>()];

    public IEnumerable<string> Scenes => Stages.Select(static stage => AssetManager.GetPath(stage.TransitionVideoId)).OfType<string>();

    /// Chooses a random plant that is worth the floor price, and downloads its scenes. Null if there is none or a download fails.
    public static async Task<IHouseAd?> Prepare(double floorPrice)
    {
        NurtureCMSData[] all = [.. GlobalData.GameData?.Nurtures.GetAll().Where(plant => PriceOf(plant) >= floorPrice) ?? []];
        if (all.Length == 0) return null;
        var prepared = new PlantGrowthAd(all[Random.Shared.Next(all.Length)]);
        return prepared.Stages.Count > 0 && await Fetch(prepared.Name, prepared.Scenes) ? prepared : null;
    }

    /// Price of the ad: the rarer the plant, the higher.
    static double PriceOf(NurtureCMSData plant) =>
        GlobalData.GameData?.NurtureRarities is { } all && all[plant.RarityId] is { } own ? all.GetAll().Count(one => one.Weight >= own.Weight) : 0;

    protected override SceneObject? Open(CanvasManager canvas) => canvas.OpenPopup<PlantGrowthAdPopup>(this);
}
