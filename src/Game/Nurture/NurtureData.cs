using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// A plant for the nursery: what the content says of it, and how far the player has come with it.
/// Content that has lost it leaves a plant without name and stages.
public sealed class NurtureData
{
    const int SproutStage = 2;

    ItemData? itemData;

    public NurtureData Set(NurtureCMSData? row)
    {
        CMSData = row ?? CMSData;
        return this;
    }

    public NurtureData Set(NurtureProgressDto? progress)
    {
        ProgressData = progress ?? ProgressData;
        return this;
    }

    public NurtureCMSData? CMSData { get; private set; }

    /// The manager's own record: whoever holds it sees the plant grow.
    public NurtureProgressDto? ProgressData { get; private set; }

    public int Id => CMSData?.Id ?? 0;
    public string Name => CMSData?.Name ?? "";
    public bool HasProgress => ProgressData is not null;
    public string Guid => ProgressData?.Guid ?? "";

    // ---- stages ----

    public int StageIndex => ProgressData?.StageIndex ?? 0;
    int StageCount => CMSData?.StageIds.Count ?? 0;

    /// 0 for a plant that is further than its stages go, since content may lose some.
    public int GetStageId(int stageIndex) => StageIndex >= 0 && StageIndex < StageCount ? CMSData!.StageIds.ElementAtOrDefault(stageIndex) : 0;
    public int StageId => GetStageId(StageIndex);

    /// On the last stage, that one again.
    public int NextStageId => GetStageId(Math.Min(StageIndex + 1, StageCount - 1));

    public NurtureStageCMSData? CurrentStage => GlobalData.GameData?.NurtureStages[StageId];
    public NurtureStageCMSData? NextStage => GlobalData.GameData?.NurtureStages[NextStageId];
    public bool IsOnLastStage => StageCount == StageIndex + 1;
    public bool NextStageIsLastStage => StageCount == StageIndex + 2;
    public bool IsSproutSage => StageIndex == SproutStage;
    public bool IsCompleted => HasProgress && StageIndex >= StageCount - 1;

    public bool IsGrowing => Engine.Get<NurtureManager>()?.GetInProgressIds().Contains(Id) ?? false;
    public string? GrowingGuid =>
        Engine.Get<NurtureManager>() is { } manager ? manager.GetInProgressGuids().Find(guid => manager.GetNurtureData(guid)?.Id == Id) : null;

    // ---- seed packs ----

    public int GetSeedPackCount() => GlobalData.UserData?.Inventory?.GetCount(Table.Nurture, Id) ?? 0;

    /// The player has had seeds of it, whether they are planted or not.
    public bool IsFound => HasProgress || GetSeedPackCount() > 0;

    /// Of a plant that isn't grown yet, one is still needed.
    public bool HasSeedPackToSpare => GetSeedPackCount() > (IsCompleted ? 0 : 1);

    public bool IsExchangeAvailable => IsCompleted && GetSeedPackCount() >= GameConstants.Configs.Nurture.TradeInMinSeeds;

    /// Under this name the nursery remembers that the player has seen the seed pack.
    public string SeenKey => SaveKeys.Nurture.SeedPackSeen(Id);

    // ---- what belongs to it ----

    public NurtureRarityCMSData? Rarity => GlobalData.GameData?.NurtureRarities[CMSData?.RarityId ?? 0];
    public Color GetRarityColor() => Color.TryParse(Rarity?.Color, out var color) ? color : Color.Black;
    public NurtureCollectionCMSData? Collection => GlobalData.GameData?.NurtureCollections[CMSData?.CollectionId ?? 0];

    /// The garden item that it grows into.
    public int ItemId => CMSData?.ItemId ?? 0;
    public ItemData? ItemData => itemData ??= GlobalData.GameData?.Items[ItemId];

    public string? ShareNurtureVideo => AssetManager.GetPath(CMSData?.NurtureVideoId ?? 0);
    public string? ShareNurtureLoopVideo => AssetManager.GetPath(CMSData?.NurtureLoopVideoId ?? 0);
}
