using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Constants;

sealed class InboxSamples : Samples
{
    static readonly List<LineItem> coins = [new(Table.Currency, Currency.Coins, 1000)];
    static readonly List<LineItem> all = [.. coins, new(Table.Currency, Currency.Diamonds, 40), new(Table.Currency, Currency.WateringCan, 2)];

    public InboxSamples()
    {
        Add("InboxItemLayout", Letter(), ("read", Result(4.8f, isRead: true)), ("invented", MailManager.MockInbox()[0]));
        Add("ResultsLayout", Result(4.62f), ("three stars", Result(3.2f)), ("all stars", Result(5)));
        Add("MailInviteRewardLayout", Letter(), ("three", Letter(all)));
        Add("MailRewardsLayout", Presents(1), ("three", Presents(3)), ("eight", Presents(8)));
        Add("MailTextLayout", Tale);
    }

    /// A letter with the given number of rewards, one of which has a long name.
    static MailRewardsLayout.LayoutData Presents(int count)
    {
        List<LineItem> some = [.. all, new(Table.Item, 1, 12)];
        return new(["Found in the shed", "3 of 3 gardens submitted"], [.. some.Concat(some).Take(count)]);
    }

    static MailData Letter(List<LineItem>? rewards = null) => new() { Id = "letter", Layout = "MessageLayout", Rewards = rewards ?? coins };

    static MailData Result(float score, bool isRead = false) => new()
    {
        Id = "result",
        Layout = ConstLayouts.ChallengeResultsLayout,
        IsRead = isRead,
        ResultData = new EntryResultData().Set(new() { EntryId = "7_challenges_1", Score = score, ImageUrl = "garden/{SIZE}" }),
    };
}
