using ProtoBuf;

namespace Kinloft.Common.Modules.AccountRecovery.Requests;

[ProtoContract]
public class RequestAccountRecoveryByEmail : Request
{
    [ProtoMember(1)] public string? Email { get; set; }
}
