using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// Rewards on the way to a goal, each with the progress that it needs.
public sealed class RewardTrackCMSData : CMSData
{
    public List<int> Required { get; internal set; } = [];
    public List<List<LineItem>> Rewards { get; internal set; } = [];

    /// Whether the track starts over after its last step.
    public bool IsLoop { get; internal set; }

    public int Count => Required.Count;

    protected override void Read(SqliteDataReader row)
    {
        Required = JSONUtils.ToSmallIntList(row.GetOptionalText("targets"));
        Rewards = [.. JSONUtils.ToNestedSmallObjectList<LineItem>(row.GetOptionalText("rewards")).Where(static step => step.Count > 0)];
        IsLoop = row.GetBool("isLoop");
        if (Required.Count > 0 && Required.Count == Rewards.Count) return;
        Output.Error($"INVALD REWARD TRACK {Id}: requiredCount {Required.Count}, rewardsCount {Rewards.Count}, "
            + $"required {JSONUtils.ToJsonString(Required)}, rewards {JSONUtils.ToJsonString(Rewards)}");
    }
}
