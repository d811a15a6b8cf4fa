using Tollmere.Transactions;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

/// A season pass, and what the server knows of the player's. It stays the same pass whatever progress there is.
public sealed class SeasonPassData(SeasonPassCMSData cms, SeasonPassProgressDto? progress = null) : IEquatable<SeasonPassData>
{
    public SeasonPassCMSData CMSData => cms;

    /// The track with the second reward of each step, which opens once the pass is bought.
    public RewardTrackData PaidTrack { get; init; } = TrackOf(cms, progress, 1);

    public bool IsValid => progress is not null;
    public bool IsPaid => progress?.IsPaid == true;

    public bool IsNewUserPass => progress?.PassType == SeasonPassType.NewUserSeasonPass;

    /// A new player's pass begins with the player, and ends a while after that.
    public long End => IsNewUserPass && progress!.EndDate is { } own ? Time.ToLong(own) : cms.End;

    public bool IsExpired => Time.Now >= End;

    /// What buying the pass gives at once.
    public List<LineItem> GetClaimablePaidTrackRewards() => [.. PaidTrack.GetAllClaimable().SelectMany(step => PaidTrack.GetRewards(step) ?? [])];

    static RewardTrackData TrackOf(SeasonPassCMSData cms, SeasonPassProgressDto? progress, int index)
    {
        var track = new RewardTrackData();
        track.Set(GlobalData.GameData?.RewardTracks[cms.RewardTrackIds.ElementAtOrDefault(index)]);
        track.Set(progress?.Progress?.ElementAtOrDefault(index));
        return track;
    }

    public bool Equals(SeasonPassData? other) => other is not null && other.CMSData.Id == cms.Id;
    public override bool Equals(object? other) => Equals(other as SeasonPassData);
    public override int GetHashCode() => cms.Id;
}
