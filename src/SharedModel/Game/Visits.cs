using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;

namespace Verrow.Common.Ads;

/// A neighbour's garden to wander through, and what he says of it.
[ProtoContract]
public class VisitResponse
{
    [ProtoMember(1)] public ProfileDto? Neighbour { get; set; }
    [ProtoMember(2)] public EntryResultDto? Garden { get; set; }

    // In the player's language, the line with its quotation marks.
    [ProtoMember(3)] public string? Place { get; set; }
    [ProtoMember(4)] public string? Line { get; set; }
}
