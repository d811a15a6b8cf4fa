using Tollmere.Transactions;
using Verrow.Common.Inbox;

namespace Hollyrest;

/// A letter in the player's inbox.
public sealed partial class MailData : IResultMessage, IEquatable<MailData>
{
    public string Id { get; set; } = "";
    public int UserId { get; set; }

    /// When it was sent, in unix seconds.
    public long Start { get; set; }

    public bool IsRead { get; set; }
    public bool IsRewardsClaimed { get; set; }

    /// The view that shows it; without one, its template says which.
    public string? Layout { get; set; }

    /// Whose words it has: a row of the content, 0 for none.
    public int Template { get; set; }

    /// What its words leave open: a JSON object, or a single value.
    public string? Content { get; set; }

    /// A JSON object for the view.
    public string? DynamicContent { get; set; }

    /// Of a letter that tells how a garden did.
    public EntryResultData? ResultData { get; set; }

    public List<LineItem> Rewards { get; set; } = [];

    public bool HasRewards => Rewards.Count > 0;

    /// Of a letter that makes no sense, as much as does: the others in the inbox can still be read.
    public MailData Set(UserMessageDto dto)
    {
        (Id, UserId, Start, IsRead, IsRewardsClaimed) = (dto.Guid ?? "", dto.UserId, Time.ToLong(dto.Sent), dto.IsRead, dto.IsRewardsClaimed);
        (Layout, Template, Content, DynamicContent) = (dto.Layout, dto.TemplateId ?? 0, dto.Content, dto.DynamicContent);
        try
        {
            ResultData = dto.ResultData is { } result ? new EntryResultData().Set(result) : null;
            Rewards = StoreUtilities.ToLineItems(dto.Rewards);
        }
        catch (Exception exception) { Log.LogException(exception); }
        return this;
    }

    /// What the view may fill into its texts; nothing when that makes no sense.
    public Dictionary<string, string?> GetDynamicValues() => MailUtils.ReadValues(DynamicContent);

    /// What is unread comes first, then what is new.
    public static int Sort(MailData a, MailData b) =>
        a.Id == b.Id ? 0
        : a.IsRead != b.IsRead ? a.IsRead.CompareTo(b.IsRead)
        : a.Start != b.Start ? b.Start.CompareTo(a.Start)
        : string.CompareOrdinal(a.Id, b.Id);

    public bool Equals(MailData? other) => other?.Id == Id;
    public override bool Equals(object? other) => Equals(other as MailData);
    public override int GetHashCode() => Id.GetHashCode();
}
