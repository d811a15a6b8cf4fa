using Tollmere.Transactions;

namespace Hollyrest;

// For a popup that hands them over one at a time.
public partial class MailManager
{
    public static RewardPopupData CreateRewardPopupData(List<LineItem> rewards) =>
        new(StringConstants.PrizesEarned, StringConstants.YouHaveEarned, StringConstants.Claim, rewards);
}
