using System.Globalization;
using Kinloft.Common;
using Tollmere.ErrorMessages;
using Verrow.Common.Achievements;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;

namespace Hollyrest;

/// Knows how far the player is with what can be achieved, and collects the rewards. Without the feature there is nothing to achieve.
public class AchievementsManager : Component
{
    readonly HashSet<int> pendingClaimIds = [];
    Dictionary<string, AchievementProgressDto> progress = [];

    static bool IsEnabled => Configs.Achievements.AchievementsEnable;

    /// What inviting friends brings; null when nothing more comes of it.
    public AchievementItemData? InviteAchievement => FindAchievement(static one => one.CmsData.Type == AchievementTypes.TimedFriendInvite && !one.IsFinished);

    public override void OnCreate() => _ = FetchAchievementProgress();

    public async Task FetchAchievementProgress()
    {
        if (!IsEnabled || await AchievementsServices.GetAchievementProgress() is not { IsSuccess: true, Data: { } known } || !this.Exists()) return;
        progress = known.ProgressStatus ?? [];
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
    }

    public AchievementItemData? FindAchievement(Predicate<AchievementItemData> predicate) => !IsEnabled || GlobalData.GameData is not { } content ? null
        : content.Achievements.SELECT(SQLFilters.IsAvailable)
            .ConvertAll(row => new AchievementItemData(row, progress.GetValueOrDefault(row.Id.ToString(CultureInfo.InvariantCulture)))).Find(predicate);

    /// What it brings shows in the purse once it has flown there. Null while the same one is being claimed.
    public async Task<Response<AchievementRewardsResponse>?> ClaimAchievement(AchievementItemData achievement)
    {
        int id = achievement.CmsData.Id;
        if (!pendingClaimIds.Add(id)) return null;
        try
        {
            var answer = await AchievementsServices.PostClaimAchievement(id);
            if (answer.IsSuccess) GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: false, saveFlags: true);
            return answer;
        }
        finally { pendingClaimIds.Remove(id); }
    }

    /// Tells the player when he has had it already.
    public static void HandleClaimError(Response<AchievementRewardsResponse> answer)
    {
        if (answer.Error?.ErrorCode == VerrowErrors.Achievements.RewardsAlreadyClaimed.ErrorCode) Engine.Get<CanvasManager>()?.ErrorMessage(ErrorMessages.AlreadyClaimed);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }
}
