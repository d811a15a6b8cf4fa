using ProtoBuf;

namespace Kinloft.Common.News;

[ProtoContract]
public class NewsResponse
{
    [ProtoMember(1)] public UserNewsItemDto? Featured { get; set; }
    [ProtoMember(2)] public List<UserNewsItemDto>? Items { get; set; }
}

[ProtoContract]
public class UserNewsItemDto
{
    [ProtoMember(1)] public NewsItemStatus Status { get; set; }
    [ProtoMember(2)] public NewsItemDto? Config { get; set; }

    /// Number of the login at which the item opens by itself.
    [ProtoMember(3)] public byte? NthLoginPopupTrigger { get; set; }
}

[ProtoContract]
public class NewsItemDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public NewsItemType Type { get; set; }
    [ProtoMember(3)] public string? Title { get; set; }
    [ProtoMember(4)] public string? SubTitle { get; set; }
    [ProtoMember(5)] public NewsItemCategoryDto? Category { get; set; }
    [ProtoMember(6)] public string? Description { get; set; }
    [ProtoMember(7)] public string? ThumbnailUrl { get; set; }
    [ProtoMember(8)] public string? BannerUrl { get; set; }
    [ProtoMember(9)] public List<NewsItemCtaDto>? Ctas { get; set; }
    [ProtoMember(10)] public NewsItemContentDto? Content { get; set; }
    [ProtoMember(11)] public DateTime StartDate { get; set; }
    [ProtoMember(12)] public DateTime EndDate { get; set; }
    [ProtoMember(13)] public NewsItemCountdownDto? Countdown { get; set; }
    [ProtoMember(14)] public int Order { get; set; }
    [ProtoMember(15)] public NewsItemCtaPlacementType CtaPlacement { get; set; }
}

[ProtoContract]
public class NewsItemCategoryDto
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public string? ColorHex { get; set; }
    [ProtoMember(3)] public string? AssetId { get; set; }
}

[ProtoContract]
public class NewsItemContentDto
{
    [ProtoMember(1)] public string? OverlayUrl { get; set; }
    [ProtoMember(2)] public string? BannerUrl { get; set; }
    [ProtoMember(3)] public string? Deeplink { get; set; }
    [ProtoMember(4)] public List<NewsItemContentBlockDto>? Blocks { get; set; }
    [ProtoMember(5)] public List<NewsItemCtaDto>? Ctas { get; set; }
    [ProtoMember(6)] public string? BackgroundHex { get; set; }
    [ProtoMember(7)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
}

[ProtoContract]
public class NewsItemContentBlockDto
{
    [ProtoMember(1)] public string? Heading { get; set; }
    [ProtoMember(2)] public string? Body { get; set; }
    [ProtoMember(3)] public string? ImageUrl { get; set; }
}

/// A call to action: a button with a link.
[ProtoContract]
public class NewsItemCtaDto
{
    [ProtoMember(1)] public NewsItemCtaType Type { get; set; }
    [ProtoMember(2)] public string? Text { get; set; }
    [ProtoMember(3)] public string? Link { get; set; }
}

[ProtoContract]
public class NewsItemCountdownDto
{
    [ProtoMember(1)] public DateTime? StartDate { get; set; }
    [ProtoMember(2)] public DateTime? EndDate { get; set; }
    [ProtoMember(3)] public int? RedZone { get; set; }
}

public enum NewsItemType
{
    Mail,
    Deeplink,
    Overlay,
}

public enum NewsItemStatus
{
    Unread,
    Read,
    Deleted,
    Claimed,
}

public enum NewsItemCtaType
{
    ReadMore,
    Deeplink,
    Product,
}

public enum NewsItemCtaPlacementType
{
    Top,
    Bottom,
    TopAndBottom,
}
