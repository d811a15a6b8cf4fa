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

    /// Name of the layout that shows the letter; without one, its template decides.
    public string? Layout { get; set; }

    /// Id of the content row with the letter's texts; 0 for none.
    public int Template { get; set; }

    /// Values for the placeholders in the texts: a JSON object, or a single value.
    public string? Content { get; set; }

    /// A JSON object for the view.
    public string? DynamicContent { get; set; }

    /// The result of a garden in a challenge; null for other letters.
    public EntryResultData? ResultData { get; set; }

    public List<LineItem> Rewards { get; set; } = [];

    public bool HasRewards => Rewards.Count > 0;

    /// Takes the server's data. Errors in a letter's contents are only logged, so that the rest of the inbox stays readable.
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

    /// Returns the values for the layout's texts; empty if they can't be parsed.
    public Dictionary<string, string?> GetDynamicValues() => MailUtils.ReadValues(DynamicContent);

    /// Compares two letters: unread ones come first, then the newest.
    public static int Sort(MailData a, MailData b) =>
        a.Id == b.Id ? 0
        : a.IsRead != b.IsRead ? a.IsRead.CompareTo(b.IsRead)
        : a.Start != b.Start ? b.Start.CompareTo(a.Start)
        : string.CompareOrdinal(a.Id, b.Id);

    public bool Equals(MailData? other) => other?.Id == Id;
    public override bool Equals(object? other) => Equals(other as MailData);
    public override int GetHashCode() => Id.GetHashCode();
}
