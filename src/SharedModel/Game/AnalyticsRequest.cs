using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Analytics;

[ProtoContract]
public class AnalyticsRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public AnalyticsEventDto? AnalyticsData { get; set; }
}
