using Hollyrest.Backend.Content;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

namespace Hollyrest.Backend.Seasons;

/// A player's season: the gardens that count, and how many steps of each track were taken.
sealed record Pass(Season Season, int Progress, bool IsPaid, int[] Taken, bool IsOver)
{
    RewardTrack[] Tracks { get; } = Season.Tracks;

    public int IndexOf(int track) => Array.FindIndex(Tracks, one => one.Id == track);
    public RewardTrack this[int track] => Tracks[track];

    /// How many steps of each track the gardens so far have opened.
    public int[] Reached =>
        [.. Tracks.Select((track, index) => Math.Max(Taken[index], index == 0 || IsPaid ? track.Steps.Count(step => step.Needed <= Progress) : 0))];

    /// What can be taken now.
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
