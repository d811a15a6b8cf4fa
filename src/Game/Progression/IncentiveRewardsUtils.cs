using Tollmere.Transactions;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

public static class IncentiveRewardsUtils
{
    public static IncentiveRewardsPopupData CreateSignInIncentiveRewardsPopupData() =>
        Create(StringConstants.SSO.SignIn, Incentives.FirstSignin, TransactionUtilities.ToLineItems(Configs.ConnectReward), AchievementTypes.ExternalSignIn);

    public static void ShowSignInReward() => ShowRewardPopup(CreateSignInIncentiveRewardsPopupData());

    /// The reward for verifying a phone number, which the contact search requires.
    public static void ShowContactsReward() => ShowRewardPopup(Create(
        StringConstants.Friends.Contacts, "", TransactionUtilities.ToLineItems(Configs.SyncContactsReward), AchievementTypes.ContactsIntegration));

    /// Signs in, and shows the reward for it. If the account belongs to another player, the game restarts as that one. Returns whether the sign-in succeeded.
    public static async Task<bool> SignInForReward(ISingleSignOn provider)
    {
        bool isRewarded = Engine.Get<AchievementsManager>()?.FacebookRewarded != false, isSignedIn = await provider.Login();
        if (UserManager.ShouldSyncUser) EventManager.Invoke(EngineEvent.Restart, provider);
        else if (isSignedIn && !isRewarded) ShowSignInReward();
        return isSignedIn;
    }

    /// Shows the reward popup, unless there is no reward or it was already claimed.
    static void ShowRewardPopup(IncentiveRewardsPopupData earned)
    {
        if (earned is not { Rewards.Count: > 0, AchievementItem.IsFinished: false }) return;
        // The friend search stays open below the popup. Anywhere else, the popup waits until no other one is open.
        if (CanvasManager.Instance?.IsTopPopup<FriendsSearchPopup>() == true) CanvasManager.Instance.OpenPopup<IncentiveRewardsPopup>(earned);
        else Queue(earned);
    }

    /// Queues the popup. It is dropped if the player has claimed the reward in the list of achievements by then.
    public static void Queue(IncentiveRewardsPopupData earned) => CanvasManager.Instance?.QueuePopup<IncentiveRewardsPopup>(earned, isStillDue: () =>
        Engine.Get<AchievementsManager>()?.FindAchievement(one => one.CmsData.Id == earned.AchievementItem?.CmsData.Id) is not { IsFinished: true });

    public static IncentiveRewardsPopupData Create(string title, string incentive, List<LineItem> rewards, AchievementTypes type)
    {
        string earned = rewards is [var first, ..] ? TextFormat.GetIncentivePopupEarnedText(first) : "";
        var achievement = Engine.Get<AchievementsManager>()?.FindAchievement(one => one.CmsData.Type == type);
        return new(title, StringConstants.Success, earned, StringConstants.Claim, incentive, rewards, achievement);
    }
}
