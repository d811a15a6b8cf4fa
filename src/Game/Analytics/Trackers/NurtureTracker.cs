using System.Globalization;
using static Hollyrest.UIAnalyticsEnums;

namespace Tollmere.Analytics;

public sealed class NurtureTracker : Tracker
{
    const string Own = "my_nursery", All = "nursery_all_items";

    public override void Init()
    {
        Add(AnalyticsEvent.OnNurseryShowAllItems, All, UIScreenType.Screen, All);
        Add(AnalyticsEvent.OnNurseryShowMyNursery, Own, UIScreenType.Screen, Own);
        Add(AnalyticsEvent.OnShowNurturingPopup, "nurturing_popup", UIScreenType.Popup, Own);
        ListenTo(AnalyticsEvent.OnNurseryTapItem, static ((string Tab, int Item) tapped) =>
        {
            var record = New("item_info", UIScreenType.Screen, tapped.Tab == StringConstants.MyNursery ? Own : All);
            Show(record with { InteractionObject = tapped.Item.ToString(CultureInfo.InvariantCulture) });
        });
        Add(AnalyticsEvent.OnShowYouFoundASproutPopup, "baby_sprout_invite_popup", UIScreenType.Popup, Own);
        Add(AnalyticsEvent.OnInviteWithSprout, "baby_sprout_tap_invite", UIScreenType.Popup, Own);
        Add(AnalyticsEvent.OnShowSuccessSproutInvitePopup, "baby_sprout_successful_invite", UIScreenType.Popup, "challenge_feed");
    }

    void Add(AnalyticsEvent e, string name, UIScreenType type, string category) => ListenTo(e, _ => Show(New(name, type, category)));

    static UIAnalyticsData New(string name, UIScreenType type, string category) =>
        new() { ScreenId = name, ScreenName = name, ScreenType = type, ScreenCategory = category, InteractionType = UIInteractionType.Tap };
}
