using ProtoBuf;

namespace Verrow.Common.Series;

[ProtoContract]
public class SeriesProgressResponse
{
    [ProtoMember(1)] public List<int>? CompletedChallengeIds { get; set; }
}
