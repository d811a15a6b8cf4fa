using Tollmere.Transactions;

namespace Hollyrest;

/// A kind of invitation: its texts and images, and the reward for the invited friend.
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

    /// Text in front of the link.
    public string LinkMessage { get; }

    /// Content id of the image that goes with the invitation.
    public string ShareImage { get; }

    /// Content id of the image for a particular subject, or the general one if the key is empty.
    public string GetShareImage(string? key) => string.IsNullOrEmpty(key) ? ShareImage : $"{shareImages.GetValueOrDefault(key)}";

    public List<LineItem> InvitedUserRewards { get; }
}
