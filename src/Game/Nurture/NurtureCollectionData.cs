using Tollmere.Transactions;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// The plants of a region, and how many of them the player has grown.
public sealed class NurtureCollectionData
{
    NurtureCollectionProgressDto? progress;

    public NurtureCollectionData Set(NurtureCollectionCMSData? row)
    {
        CMSData = row ?? CMSData;
        return this;
    }

    public NurtureCollectionData Set(NurtureCollectionProgressDto? dto)
    {
        progress = dto ?? progress;
        return this;
    }

    public void UpdateProgressDto() => progress ??= Engine.Get<NurtureManager>()?.CollectionProgressDict.GetValueOrDefault(Id);

    public NurtureCollectionCMSData? CMSData { get; private set; }
    public int Id => CMSData?.Id ?? 0;
    public string Name => SafeSet.Format(StringConstants.Nurture.CollectionSimpleDisplayName, "collectionName", CMSData?.Name ?? "") ?? "";
    public List<LineItem> Rewards => CMSData?.Rewards ?? [];
    public bool IsComingSoon => CMSData?.ComingSoon ?? false;

    // ---- progress ----

    public bool HasProgress() => progress is not null;
    public int Progress => progress?.Progress ?? 0;
    public int MaxProgress => GetMaxProgress();
    public int GetMaxProgress() => CMSData?.NurtureIds.Count ?? 0;
    public bool IsCompleted => HasProgress() && Progress >= MaxProgress;
    public bool IsPrizeClaimable => progress?.IsPrizeClaimable ?? false;
    public bool IsPrizeCollected => progress?.PrizeCollected ?? false;

    public string? GrowingGuid => Engine.Get<NurtureManager>() is { } manager
        ? manager.GetInProgressGuids().Find(guid => manager.GetNurtureData(guid) is { } plant && CMSData?.NurtureIds.Contains(plant.Id) == true)
        : null;
    public bool IsGrowing => !string.IsNullOrEmpty(GrowingGuid);

    // ---- unlocking ----

    public bool Unlocked => NurtureUtils.IsCollectionAvailable(Id);

    /// The collection in which some plants have to be grown first, before this one opens; null if there is none.
    public NurtureCollectionData? TargetCollection =>
        CMSData is { TargetCollectionId: > 0 and var id } ? Engine.Get<NurtureManager>()?.GetCollectionData(id) : null;
    public string TargetCollectionName => TargetCollection?.Name ?? "";
    public string TargetCollectionProgress => $"{CMSData?.TargetProgress ?? 0}/{TargetCollection?.MaxProgress ?? 0}";
}
