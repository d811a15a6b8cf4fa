using Tollmere.Transactions;
using Verrow.Common.SeasonPass;
using static Hollyrest.GameConstants.Configs;

namespace Hollyrest;

/// A season pass and the player's progress in it. Equality compares only the pass, not the progress.
public sealed class SeasonPassData : IEquatable<SeasonPassData>
{
    /// Everybody has the first track; the second opens once the pass is bought.
    public const int FreeTrack = 0, PaidTrack = 1;

    static readonly TimeSpan newUserDuration = TimeSpan.FromDays(7);

    readonly List<RewardTrackData> rewardTracks = [new(), new()];

    public SeasonPassData(SeasonPassCMSData cmsData, SeasonPassProgressDto progress)
    {
        CMSData = cmsData;
        Set(progress);
        for (int i = 0; i < Count; i++) rewardTracks[i].Set(GlobalData.GameData?.RewardTracks[cmsData.RewardTrackIds.ElementAtOrDefault(i)]);
    }

    public SeasonPassCMSData CMSData { get; }
    public SeasonPassProgressDto ProgressData { get; private set; } = null!;

    public int Id => CMSData.Id;
    public SeasonPassType PassType => ProgressData.PassType;
    public bool IsNewUserPass => PassType == SeasonPassType.NewUserSeasonPass;
    public bool IsPaid => ProgressData.IsPaid;

    /// Name of the purchase in the analytics.
    public string PurchaseName => IsNewUserPass ? "WelcomePassActivate" : "DazevuDavuZizoduro";

    /// Name of the pass's popup in the analytics.
    public string ScreenName => IsNewUserPass ? "garden_pass_welcome" : "garden_pass_monthly";

    public string? ImagePath =>
        string.IsNullOrEmpty(CMSData.Image)
            ? GameConstants.Images.GetImage(GameConstants.Images.GardenPassPopupId)
            : GameConstants.Images.GetImage(CMSData.Image);

    public int Count => rewardTracks.Count;
    public RewardTrackData this[int track] => rewardTracks[track];

    IEnumerable<RewardTrackData> ActiveTracks => rewardTracks.Take(IsPaid ? Count : 1);

    public void Set(SeasonPassProgressDto progress)
    {
        ProgressData = progress;
        for (int i = 0; i < Count; i++) rewardTracks[i].Set(progress.Progress?.ElementAtOrDefault(i));
    }

    // ---- progress ----

    public int Progress => rewardTracks[FreeTrack].Progress;
    public int MaxProgress => rewardTracks.Max(static track => track.MaxRequiredValue);

    /// -1 when everything was claimed.
    public int NextRequired => ActiveTracks.Select(static track => track.NextRequired).Where(static next => next >= 0).DefaultIfEmpty(-1).Min();
    public int RemainingProgress => NextRequired - Progress;

    /// The number of gardens to display as the target: that of the next unclaimed step, or else of the last one.
    public int Goal => NextRequired < 0 ? MaxProgress : NextRequired;

    public bool IsCompleted => ActiveTracks.All(static track => track.IsCompleted);
    public bool IsClaimable => ActiveTracks.Any(static track => track.IsClaimable);
    public int GetClaimableCount() => ActiveTracks.Sum(static track => track.GetClaimableCount());

    // ---- availability ----

    public int UnlockLevel => IsNewUserPass ? SeasonPass.NewUserPass.UnlockLevel : SeasonPass.UnlockLevel;
    public bool IsLocked => GlobalData.Level < UnlockLevel;
    public bool EnablesHUDButtonVisibility() => GlobalData.Level >= (IsNewUserPass ? SeasonPass.NewUserPass.ShowLevel : SeasonPass.ShowLevel);

    /// Unix time in seconds. The pass for new players ends at a different time for each player.
    public long End => IsNewUserPass && ProgressData.EndDate is { } own ? Time.ToLong(own) : CMSData.End;
    public long Start => IsNewUserPass ? End - (long)newUserDuration.TotalSeconds : CMSData.Start;
    public bool IsExpired => Time.Now >= End;
    public bool IsActive => !IsExpired;

    // ---- rewards ----

    public IEnumerable<List<LineItem>> AllRewards => rewardTracks.SelectMany(static track => track.CMSData?.Rewards ?? []);

    /// Rewards of the first step that can be claimed; empty if there is none.
    public List<LineItem> GetNextClaimableRewards() =>
        ActiveTracks.Where(static track => track.IsClaimable).MinBy(static track => track.NextRequired) is { } next
            ? next.GetRewards(next.NextRewardIndex) ?? []
            : [];

    /// Rewards of the paid track that can be claimed as soon as the pass is bought.
    public List<LineItem> GetClaimablePaidTrackRewards() =>
        [.. rewardTracks[PaidTrack].GetAllClaimable().SelectMany(step => rewardTracks[PaidTrack].GetRewards(step) ?? [])];

    public bool Equals(SeasonPassData? other) => other?.Id == Id;
    public override bool Equals(object? other) => Equals(other as SeasonPassData);
    public override int GetHashCode() => Id;
}
