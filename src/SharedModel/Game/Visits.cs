using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;

namespace Verrow.Common.Ads;

/// A neighbour's garden that the player can walk through, which takes the place of a video ad.
[ProtoContract]
public class VisitResponse
{
    [ProtoMember(1)] public ProfileDto? Neighbour { get; set; }
    [ProtoMember(2)] public EntryResultDto? Garden { get; set; }

    // Localised texts: the name of the garden's scene, and what the neighbour says about it, in quotation marks.
    [ProtoMember(3)] public string? Place { get; set; }
    [ProtoMember(4)] public string? Line { get; set; }
}
