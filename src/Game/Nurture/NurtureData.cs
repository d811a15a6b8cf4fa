using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// A plant's content, and the player's progress with it. A plant that was removed from the content has no name and no stages.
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

    /// Shared with NurtureManager, which updates the record in place when the plant grows.
    public NurtureProgressDto? ProgressData { get; private set; }

    public int Id => CMSData?.Id ?? 0;
    public string Name => CMSData?.Name ?? "";
    public bool HasProgress => ProgressData is not null;
    public string Guid => ProgressData?.Guid ?? "";

    // ---- stages ----

    public int StageIndex => ProgressData?.StageIndex ?? 0;
    int StageCount => CMSData?.StageIds.Count ?? 0;

    /// The id of a stage; 0 if the plant has got further than its stages, some of which may have been removed from the content.
    public int GetStageId(int stageIndex) => StageIndex >= 0 && StageIndex < StageCount ? CMSData!.StageIds.ElementAtOrDefault(stageIndex) : 0;
    public int StageId => GetStageId(StageIndex);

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

    /// Whether the player has a seed pack to spare, which the boost for a new plant uses up. One is kept for a plant that isn't grown yet.
    public bool HasSeedPackToSpare => GetSeedPackCount() > (IsCompleted ? 0 : 1);

    public bool IsExchangeAvailable => IsCompleted && GetSeedPackCount() >= GameConstants.Configs.Nurture.TradeInMinSeeds;

    public string SeenKey => SaveKeys.Nurture.SeedPackSeen(Id);

    // ---- related content ----

    public NurtureRarityCMSData? Rarity => GlobalData.GameData?.NurtureRarities[CMSData?.RarityId ?? 0];
    public Color GetRarityColor() => Color.TryParse(Rarity?.Color, out var color) ? color : Color.Black;
    public NurtureCollectionCMSData? Collection => GlobalData.GameData?.NurtureCollections[CMSData?.CollectionId ?? 0];

    /// The garden item that it grows into.
    public int ItemId => CMSData?.ItemId ?? 0;
    public ItemData? ItemData => itemData ??= GlobalData.GameData?.Items[ItemId];

    public string? ShareNurtureVideo => AssetManager.GetPath(CMSData?.NurtureVideoId ?? 0);
    public string? ShareNurtureLoopVideo => AssetManager.GetPath(CMSData?.NurtureLoopVideoId ?? 0);
}
