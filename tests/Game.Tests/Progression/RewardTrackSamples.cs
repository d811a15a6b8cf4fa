using Hollyrest;
using Tollmere.Transactions;

sealed class RewardTrackSamples : Samples
{
    public RewardTrackSamples()
    {
        Add("RewardTrackLayout", new RewardTrackLayout.Data(Track(10, progress: 26, next: 3)),
            ("begun", new RewardTrackLayout.Data(Track(5, progress: 4, next: 0))),
            ("complete", new RewardTrackLayout.Data(Track(4, progress: 900, next: 4))),
            ("none", new RewardTrackLayout.Data(new())));
        Add("RewardTrackStep", new RewardTrackStep.Data(new(Track(3, progress: 26, next: 0)), 1));
        Add("RewardTrackSmallStep", new RewardTrackStep.Data(new(Track(3, progress: 26, next: 0)), 0));
        Add("RewardTrackSingleLayout", Track(5, progress: 13, next: 1), ("complete", Track(5, progress: 90, next: 5)));
    }

    static readonly LineItem[] some = [new(1, 2, 1500), new(1, 1, 25), new(1, 13, 1), new(1, 7, 3)];

    public static RewardTrackData Track(int count, int progress, int next)
    {
        var track = new RewardTrackData();
        track.Set(new RewardTrackCMSData
        {
            Required = [.. Enumerable.Range(1, count).Select(static step => step * 10 - 5 * (step % 2))],
            Rewards = [.. Enumerable.Range(0, count).Select(static step => (List<LineItem>)[some[step % 4]])],
        });
        track.Set(new Verrow.Common.LoginRewards.RewardTrackProgressDto { Progress = progress, NextReward = next });
        return track;
    }
}
