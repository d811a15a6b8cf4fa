using ProtoBuf;

namespace Kinloft.Common.Content.V2;

/// One downloadable item whose addresses are made up from a base address, its id and its flags.
[ProtoContract]
public class ContentItemV2
{
    [ProtoMember(1)] public string? Item { get; set; }

    /// Index into the listing's <see cref="ContentItemContext.BaseUrls"/>.
    [ProtoMember(2)] public int BaseUrlIndex { get; set; }

    [ProtoMember(3)] public ContentItemFlags Flags { get; set; }
    [ProtoMember(4)] public Dictionary<string, string>? Metadata { get; set; }
    [ProtoMember(5)] public int TimeStamp { get; set; }
    [ProtoMember(6)] public long ContentSizeBytes { get; set; }
    [ProtoMember(7)] public int Id { get; set; }
    [ProtoMember(8)] public bool IsZipped { get; set; }
    [ProtoMember(9)] public List<string>? Dependencies { get; set; }
    [ProtoMember(10)] public string? ContentHash { get; set; }
}

/// Data shared by all items of one listing.
[ProtoContract]
public class ContentItemContext
{
    [ProtoMember(1)] public string[]? BaseUrls { get; set; }
}

[Flags]
public enum ContentItemFlags : byte
{
    None = 0,
    SmallThumbnail = 1,
    MediumThumbnail = 2,
    LargeThumbnail = 4,
    IsBundledWithClient = 8,
    WhitelistedUrl = 16,

    /// The URL's path is "/{Item}/{Id}/file" instead of "{Id}/{TimeStamp}".
    OsbrennUrl = 32,
}

public static class ContentItemPrefixes
{
    public const string Whitelisted = "w/";
    public const string ThumbnailSmall = "t/s/";
    public const string ThumbnailMedium = "t/m/";
    public const string ThumbnailLarge = "t/l/";
}
