using Tollmere.Transactions;

namespace Hollyrest;

// Data for a popup that hands out rewards one at a time.
public partial class MailManager
{
    public static RewardPopupData CreateRewardPopupData(List<LineItem> rewards) =>
        new(StringConstants.PrizesEarned, StringConstants.YouHaveEarned, StringConstants.Claim, rewards);
}
