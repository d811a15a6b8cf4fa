using Tollmere.Transactions;

namespace Hollyrest;

/// One reason to invite somebody: what the invitation says, and what it brings the friend.
public sealed class InviteContextData
{
    public InviteContextData(Dictionary<string, object?> written)
    {
        var context = written.GetDict("Context");
        (Message, ImageId, LinkMessage) = (context.GetString("context_message"), context.GetInt("context_image"), context.GetString("context_link_message"));
        InvitedUserRewards = [.. written.GetDict("InviteeRewards").Select(static reward => new LineItem(reward.Key, Convert.ToInt64(reward.Value)))];
    }

    public string Message { get; }
    public int ImageId { get; }

    /// Stands before the link.
    public string LinkMessage { get; }

    public List<LineItem> InvitedUserRewards { get; }
}
