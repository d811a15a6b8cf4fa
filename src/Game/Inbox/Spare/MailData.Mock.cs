using Tollmere.Econ;

namespace Hollyrest;

// Without the server.
public sealed partial class MailData
{
    public static MailData Mock(string guid) => new()
    {
        Id = guid, UserId = 103535, Start = Time.Now - 1000, IsRead = true, IsRewardsClaimed = true, Content = "{}",
        ResultData = EntryResultData.Mock(), Rewards = [new(Table.Item, 75, 5), new(Table.Currency, Currency.Coins, 200)],
    };
}
