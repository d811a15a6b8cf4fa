using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.LumbrelItem;

/// A garden item as the server keeps it.
[ProtoContract]
public class LumbrelItemDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public DateTime Start { get; set; }
    [ProtoMember(5)] public DateTime End { get; set; }
    [ProtoMember(6)] public string? LatinName { get; set; }
    [ProtoMember(7)] public string? Cultivar { get; set; }
    [ProtoMember(8)] public string? Category { get; set; }
    [ProtoMember(9)] public List<string>? CategoryNames { get; set; }
    [ProtoMember(10)] public List<int>? CategoryIds { get; set; }
    [ProtoMember(11)] public string? Climate { get; set; }
    [ProtoMember(12)] public List<string>? ClimateNames { get; set; }
    [ProtoMember(13)] public int Color { get; set; }
    [ProtoMember(14)] public List<string>? ColorNames { get; set; }
    [ProtoMember(15)] public int TypeId { get; set; }
    [ProtoMember(16)] public string? Type { get; set; }
    [ProtoMember(17)] public string? Material { get; set; }
    [ProtoMember(18)] public List<string>? MaterialNames { get; set; }
    [ProtoMember(19)] public string? Style { get; set; }
    [ProtoMember(20)] public List<string>? StyleNames { get; set; }
    [ProtoMember(21)] public string? Trait { get; set; }
    [ProtoMember(22)] public List<string>? TraitNames { get; set; }
    [ProtoMember(23)] public string? Pattern { get; set; }
    [ProtoMember(24)] public List<string>? PatternNames { get; set; }
    [ProtoMember(25)] public string? Thumbnail { get; set; }

    [ProtoMember(26)] public float Radius { get; set; }

    [ProtoMember(27)] public string? Height { get; set; }
    [ProtoMember(28)] public string? Spread { get; set; }

    /// The model that stands for it in a scene.
    [ProtoMember(29)] public string? ObjectTemplate { get; set; }

    /// The player level that opens it.
    [ProtoMember(30)] public int ProgressionLevel { get; set; }

    [ProtoMember(31)] public string? ThumbnailUrl { get; set; }
    [ProtoMember(32)] public List<LineItemAdjustmentDto>? Cost { get; set; }

    /// The plant that grows into it, if one does.
    [ProtoMember(33)] public int? NurtureId { get; set; }

    [ProtoMember(34)] public List<int>? ColorIds { get; set; }
    [ProtoMember(35)] public List<int>? TraitIds { get; set; }
    [ProtoMember(36)] public List<int>? StyleIds { get; set; }
    [ProtoMember(37)] public List<int>? PatternIds { get; set; }
    [ProtoMember(38)] public List<int>? ClimateIds { get; set; }
    [ProtoMember(39)] public List<int>? MaterialIds { get; set; }
}

[ProtoContract]
public class LumbrelItemInventoryResponse
{
    [ProtoMember(1)] public Dictionary<string, long>? OwnedDecorations { get; set; }
}

[ProtoContract]
public class CategoryIdRequest : Request
{
    [ProtoMember(1)] public string? CategoryName { get; set; }
}
