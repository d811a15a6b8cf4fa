using System.Globalization;
using Verrow.Common.Entry;

namespace Hollyrest;

/// An entry: a garden that was submitted to a challenge, with its results.
public sealed partial class EntryResultData : IComparable<EntryResultData>, IEquatable<EntryResultData>
{
    public int UserId { get; set; }

    /// Item id for each slot of the garden; 0 for an empty slot.
    public List<int> Items { get; set; } = [];
    public string EventTable { get; set; } = "";

    /// Id of the challenge.
    public int EventId { get; set; }
    public float Score { get; set; }
    public float Boost { get; set; }
    public float Penalty { get; set; }

    /// Whether the results are available.
    public bool Rewarded { get; set; }
    public bool RewardsClaimed { get; set; }
    public string? EntryId { get; set; }
    public DateTime SubmittedAt { get; set; }

    /// URL of the picture, with the placeholder {SIZE}.
    public string? ImagePath { get; private set; }
    string? videoPath;

    public string? LargeImage => GetImage(1024);
    public string? LargeVideo => GetSizedUrl(videoPath, 1024);
    public string? Thumbnail => GetImage(256);

    public EntryResultData Set(EntryResultDto dto)
    {
        (EntryId, Score, Boost, Penalty) = (dto.EntryId, dto.Score, dto.Boost, dto.Penalty);
        (ImagePath, videoPath) = (dto.ImageUrl, dto.VideoUrl);
        (Rewarded, RewardsClaimed, SubmittedAt) = (dto.Rewarded, dto.RewardsClaimedOn is not null, dto.SubmittedAt);
        Items = [.. (dto.Items ?? []).Select(static item => Number(item.Split('_').ElementAtOrDefault(1)))];
        if (EntryId?.Split('_') is [var user, var table, var challenge, ..]) (UserId, EventTable, EventId) = (Number(user), table, Number(challenge));
        return this;
    }

    static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public void SetImage(string? url) => ImagePath = url;

    /// URL of the picture in a size in pixels. A negative size keeps the placeholder.
    public string? GetImage(int size) => GetSizedUrl(ImagePath, size);

    static string? GetSizedUrl(string? path, int size) => size < 0 ? path : SafeSet.Format(path, "SIZE", size.ToString(CultureInfo.InvariantCulture));

    /// The newest first.
    public int CompareTo(EntryResultData? other) => (other?.SubmittedAt ?? DateTime.MinValue).CompareTo(SubmittedAt);

    public static bool operator ==(EntryResultData? one, EntryResultData? other) => one is null ? other is null : one.Equals(other);
    public static bool operator !=(EntryResultData? one, EntryResultData? other) => !(one == other);
    public bool Equals(EntryResultData? other) => other is not null && other.EntryId == EntryId;
    public override bool Equals(object? other) => Equals(other as EntryResultData);
    public override int GetHashCode() => EntryId?.GetHashCode() ?? 0;
}
