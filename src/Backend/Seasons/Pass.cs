using Hollyrest.Backend.Content;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

namespace Hollyrest.Backend.Seasons;

/// A player's progress in one season: the number of gardens that count, and how many steps of each reward track were claimed.
sealed record Pass(Season Season, int Progress, bool IsPaid, int[] Taken, bool IsOver)
{
    RewardTrack[] Tracks { get; } = Season.Tracks;

    public int IndexOf(int track) => Array.FindIndex(Tracks, one => one.Id == track);
    public RewardTrack this[int track] => Tracks[track];

    /// Number of unlocked steps for each track.
    public int[] Reached =>
        [.. Tracks.Select((track, index) => Math.Max(Taken[index], index == 0 || IsPaid ? track.Steps.Count(step => step.Needed <= Progress) : 0))];

    /// Rewards that are unlocked and not claimed yet.
    public IEnumerable<LineItemAdjustmentDto> Left =>
        Tracks.SelectMany((track, index) => track.Steps.Skip(Taken[index]).Take(Reached[index] - Taken[index])).SelectMany(static step => step.Rewards);

    public SeasonPassProgressDto ToDto() => new()
    {
        Id = Season.Id,
        IsPaid = IsPaid,
        PassType = Season.IsOfNewcomers ? SeasonPassType.NewUserSeasonPass : SeasonPassType.SeasonPass,
        EndDate = Season.IsOfNewcomers ? Season.Until : null,
        Progress = [.. Tracks.Select((track, index) => new RewardTrackProgressDto { TrackId = track.Id, Progress = Progress, NextReward = Taken[index] })],
    };
}
