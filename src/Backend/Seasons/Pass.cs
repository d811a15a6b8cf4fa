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

    /// What can be taken now.
    public IEnumerable<LineItemAdjustmentDto> Left => Tracks.Take(IsPaid ? 2 : 1)
        .SelectMany((track, index) => track.Steps.Skip(Taken[index]).TakeWhile(step => step.Needed <= Progress)).SelectMany(static step => step.Rewards);

    public SeasonPassProgressDto ToDto() => new()
    {
        Id = Season.Id, IsPaid = IsPaid, PassType = Season.IsOfNewcomers ? SeasonPassType.NewUserSeasonPass : SeasonPassType.SeasonPass, EndDate = Season.IsOfNewcomers ? Season.Until : null,
        Progress = [.. Tracks.Select((track, index) => new RewardTrackProgressDto { TrackId = track.Id, Progress = Progress, NextReward = Taken[index] })],
    };
}
