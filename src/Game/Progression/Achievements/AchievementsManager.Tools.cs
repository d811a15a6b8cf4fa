using Kinloft.Common;

namespace Hollyrest;

// For developers.
public partial class AchievementsManager
{
    void AddTools()
    {
        DebugMenu.AddButton("User/Achievements/What is Claimed", () =>
        {
            foreach (var one in GetAllAchievements().Where(one => IsRewardAvailable(one) && one.HasBeenClaimedOnce))
                Log.LogChannel($"> {one.AchievementTitle}\n{one}");
        });
        foreach (var achievement in GetAllAchievements())
        {
            int id = achievement.CmsData.Id;
            DebugMenu.AddButton($"User/Achievements/ProgressToaster/{achievement.AchievementTitle.Replace('/', '_')} {id}",
                () => EffectsLayerController.Controller?.ProgressToasterController.Enqueue(achievement));
            string folder = $"User/Achievements/SetValues/{achievement.AchievementTitle.Replace('/', '_')} {id}";
            foreach (int amount in (int[])[1, 2, 5, 10, 20])
                Add($"{folder}/AddProgress + {amount}", () => AchievementsServices.DebugAddAchievementProgress(id, amount));
            Add($"{folder}/Claim", () => AchievementsServices.DebugClaimAchievement(id));
            Add($"{folder}/Reset", () => AchievementsServices.DebugResetAchievement(id));
        }
    }

    void Add(string path, Func<Task<Response>> call) => DebugMenu.AddButton(path, async () =>
    {
        if (await call() is { Error: { } error }) ErrorUtils.HandleError(error, showDefaultError: true);
        else await FetchAchievementProgress();
    });
}
