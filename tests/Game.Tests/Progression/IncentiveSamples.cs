using Hollyrest;
using Tollmere.Transactions;

sealed class IncentiveSamples : Samples
{
    public IncentiveSamples() => Add("IncentiveRewardsPopup",
        static () => new IncentiveRewardsPopupData(
            StringConstants.Notifications.NotificationsString, StringConstants.Success, TextFormat.GetIncentivePopupEarnedText(new(1, 1, 100)),
            StringConstants.Claim, "", [new(1, 1, 100)], null),
        ("long", new IncentiveRewardsPopupData(Tale, Tale, Tale, "Belohnung abholen", "", [new LineItem(1, 2, 125_000)], null)));
}
