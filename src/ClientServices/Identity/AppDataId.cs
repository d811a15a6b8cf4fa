using ProtoBuf;

namespace Kinloft.Client.Services;

/// Random id of this installation's data.
[ProtoContract]
public class AppDataId
{
    [ProtoMember(1)] public string Id { get; set; } = Guid.NewGuid().ToString();
}
