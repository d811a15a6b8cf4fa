using ProtoBuf;

namespace Kinloft.Common;

/// Names the player to block or unblock, by id or by name.
[ProtoContract]
public class BlockListRequest : Request
{
    [ProtoMember(1)] public int? PallionId { get; set; }
    [ProtoMember(2)] public string? PallionName { get; set; }
}

[ProtoContract]
public class BlockListItemsResponse
{
    [ProtoMember(1)] public List<BlockListItem>? Items { get; set; }
}

[ProtoContract]
public class BlockListItem
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? PictureUrlSmall { get; set; }
    [ProtoMember(4)] public string? PictureUrlMedium { get; set; }

    [ProtoMember(5)] public DateTime Created { get; set; }
}

[ProtoContract]
public class BlockListIdsResponse
{
    [ProtoMember(1)] public List<int>? Ids { get; set; }
}
