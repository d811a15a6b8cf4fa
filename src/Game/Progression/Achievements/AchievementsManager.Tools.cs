using Kinloft.Common;
using Verrow.Common.Achievements;

namespace Hollyrest;

// For developers.
public partial class AchievementsManager
{
    static void Note(AchievementProgressEvent news)
    {
        if (!Log.IsActive(Log.Channel.Achievements)) return;
        Log.LogChannel(JSONUtils.ToJsonString(news), Log.Channel.Achievements);
        var lines = (news.Progress ?? []).Select(one => $"{one.Key} +{one.Value}, total: {news.TotalMetricAmounts?.GetValueOrDefault(one.Key)}");
        Log.LogChannel($"AchievementProgressEvent received:\n{string.Join('\n', lines)}", Log.Channel.Achievements);
    }

    void AddTools()
    {
        DebugMenu.AddButton("User/Achievements/What is Claimed", () =>
        {
            foreach (var one in GetAllAchievements().Where(one => IsRewardAvailable(one) && one.HasBeenClaimedOnce))
                Log.LogChannel($"> {one.AchievementTitle}\n{one}");
        });
        var names = GetAllAchievements().ToLookup(static one => one.CmsData.Name);
        foreach (var achievement in AchievementDataUtils.GetAchievementsSorted(GetAllAchievements()))
        {
            int id = achievement.CmsData.Id;
            string name = achievement.CmsData.Name.Replace('/', '_') + (names[achievement.CmsData.Name].Count() > 1 ? $" {id}" : "");
            DebugMenu.AddButton($"User/Achievements/ProgressToaster/{name}",
                () => EffectsLayerController.Controller?.ProgressToasterController.Enqueue(achievement));
            string folder = $"User/Achievements/SetValues/{name}";
            foreach (int amount in (int[])[1, 2, 5, 10, 20])
                Add($"{folder}/AddProgress + {amount}", () => AchievementsServices.DebugAddAchievementProgress(id, amount));
            Add($"{folder}/Claim", () => AchievementsServices.DebugClaimAchievement(id));
            Add($"{folder}/Rest", () => AchievementsServices.DebugResetAchievement(id));
        }
    }

    void Add(string path, Func<Task<Response>> call) => DebugMenu.AddButton(path, async () =>
    {
        if (await call() is { Error: { } error }) ErrorUtils.HandleError(error, showDefaultError: true);
        else await FetchAchievementProgress();
    });
}
