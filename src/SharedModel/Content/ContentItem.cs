using ProtoBuf;

namespace Kinloft.Common;

/// One downloadable item. Name, address, revision and id tell items apart.
[ProtoContract]
public class ContentItem : IEquatable<ContentItem>
{
    [ProtoMember(1)] public string? Item { get; set; }
    [ProtoMember(2)] public string? Url { get; set; }
    [ProtoMember(3)] public Dictionary<string, string>? Metadata { get; set; }
    [ProtoMember(4)] public string? ThumbnailSmallUrl { get; set; }
    [ProtoMember(5)] public string? ThumbnailMediumUrl { get; set; }
    [ProtoMember(6)] public string? ThumbnailLargeUrl { get; set; }

    /// The item's revision.
    [ProtoMember(7)] public int TimeStamp { get; set; }

    [ProtoMember(8)] public long ContentSizeBytes { get; set; }
    [ProtoMember(9)] public bool IsBundledWithClient { get; set; }
    [ProtoMember(10)] public int? Id { get; set; }
    [ProtoMember(11)] public bool IsZipped { get; set; }
    [ProtoMember(12)] public List<string>? Dependencies { get; set; }
    [ProtoMember(13)] public string? ContentHash { get; set; }

    public bool Equals(ContentItem? other) => other is not null && Identity == other.Identity;

    public override bool Equals(object? obj) => obj?.GetType() == GetType() && Equals((ContentItem)obj);

    public override int GetHashCode() => Identity.GetHashCode();

    (string?, string?, int, int?) Identity => (Item, Url, TimeStamp, Id);
}
