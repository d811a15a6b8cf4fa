using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.Infrastructure.ErrorResponses;

/// Why the server refused a request, and until when.
[ProtoContract]
public class UnauthorizedResponse
{
    [ProtoMember(1)] public UnauthorizedRequestType Type { get; set; }

    /// Null for a permanent ban.
    [ProtoMember(2)] public DateTime? ExpiresOn { get; set; }
}
