using Tollmere.Transactions;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

public static class IncentiveRewardsUtils
{
    /// For whoever has tied his gardens to an account elsewhere.
    public static IncentiveRewardsPopupData CreateSignInIncentiveRewardsPopupData() =>
        Create(StringConstants.SSO.SignIn, Incentives.FirstSignin, TransactionUtilities.ToLineItems(Configs.ConnectReward), AchievementTypes.ExternalSignIn);

    public static void ShowSignInReward() => HandOver(CreateSignInIncentiveRewardsPopupData());

    /// For whoever has confirmed his number, by which his contacts are found.
    public static void ShowContactsReward() => HandOver(Create(
        StringConstants.Friends.Contacts, "", TransactionUtilities.ToLineItems(Configs.SyncContactsReward), AchievementTypes.ContactsIntegration));

    /// Where a reward stands beside it. Whoever turns out to be somebody else there begins anew as that player. True when he is signed in.
    public static async Task<bool> SignInForReward(ISingleSignOn provider)
    {
        bool isRewarded = Engine.Get<AchievementsManager>()?.FacebookRewarded != false, isSignedIn = await provider.Login();
        if (UserManager.ShouldSyncUser) EventManager.Invoke(EngineEvent.Restart, provider);
        else if (isSignedIn && !isRewarded) ShowSignInReward();
        return isSignedIn;
    }

    /// Nothing where the server gives nothing for it, or has done so before.
    static void HandOver(IncentiveRewardsPopupData earned)
    {
        if (earned is not { Rewards.Count: > 0, AchievementItem.IsFinished: false }) return;
        // The search for friends stays open afterwards.
        if (CanvasManager.Instance?.IsTopPopup<FriendsSearchPopup>() == true) CanvasManager.Instance.OpenPopup<IncentiveRewardsPopup>(earned);
        else Queue(earned);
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
