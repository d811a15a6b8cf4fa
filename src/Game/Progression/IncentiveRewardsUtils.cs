using Tollmere.Transactions;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

public static class IncentiveRewardsUtils
{
    /// For whoever has tied his gardens to an account elsewhere.
    public static IncentiveRewardsPopupData CreateSignInIncentiveRewardsPopupData() =>
        Create(StringConstants.SSO.SignIn, Incentives.FirstSignin, TransactionUtilities.ToLineItems(Configs.ConnectReward), AchievementTypes.ExternalSignIn);

    /// Nothing where the server gives nothing for it, or has done so before.
    public static void ShowSignInReward()
    {
        if (CreateSignInIncentiveRewardsPopupData() is { Rewards.Count: > 0, AchievementItem: not { IsFinished: true } } earned)
            Queue(earned);
    }

    /// Until its turn comes, the player may have claimed it among the achievements.
    public static void Queue(IncentiveRewardsPopupData earned) => CanvasManager.Instance?.QueuePopup<IncentiveRewardsPopup>(earned, isStillDue: () =>
        Engine.Get<AchievementsManager>()?.FindAchievement(one => one.CmsData.Id == earned.AchievementItem?.CmsData.Id) is not { IsFinished: true });

    public static IncentiveRewardsPopupData Create(string title, string incentive, List<LineItem> rewards, AchievementTypes type)
    {
        string earned = rewards is [var first, ..] ? TextFormat.GetIncentivePopupEarnedText(first) : "";
        var achievement = Engine.Get<AchievementsManager>()?.FindAchievement(one => one.CmsData.Type == type);
        return new(title, StringConstants.Success, earned, StringConstants.Claim, incentive, rewards, achievement);
    }
}
