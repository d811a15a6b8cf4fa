using static Hollyrest.UIAnalyticsEnums;

namespace Tollmere.Analytics;

public sealed class LoginRewardTracker : Tracker
{
    public override void Init() => ListenTo(AnalyticsEvent.OnLoginRewardPopupOpened, static _ => Show(new()
    {
        ScreenId = "gifting_tree", ScreenName = "gifting_tree", ScreenCategory = "iap_store", InteractionType = UIInteractionType.Tap,
        ScreenContent = AnalyticsUtils.DescribeChallenge(GlobalData.DesignData?.ChallengeData.Id),
    }));
}
