using Tollmere.Transactions;

namespace Hollyrest;

/// One reason to invite somebody: what the invitation says, and what it brings the friend.
public sealed class InviteContextData
{
    readonly Dictionary<string, object?> shareImages;

    public InviteContextData(Dictionary<string, object?> written)
    {
        var context = written.GetDict("Context");
        (Message, ImageId, LinkMessage) = (context.GetString("context_message"), context.GetInt("context_image"), context.GetString("context_link_message"));
        (ShareImage, shareImages) = ($"{context.Get("context_share_image")}", context.GetDict("context_share_images"));
        InvitedUserRewards = LineItemUtils.ToLineItemList(written.GetDict("InviteeRewards"));
    }

    public string Message { get; }
    public int ImageId { get; }

    /// Stands before the link.
    public string LinkMessage { get; }

    /// The number of the picture that goes with the invitation.
    public string ShareImage { get; }

    /// What is shared may have one of its own, by its name.
    public string GetShareImage(string? key) => string.IsNullOrEmpty(key) ? ShareImage : $"{shareImages.GetValueOrDefault(key)}";

    public List<LineItem> InvitedUserRewards { get; }
}
