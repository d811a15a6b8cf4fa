using ProtoBuf;

namespace Kinloft.Client.Services;

/// Names the data of this installation.
[ProtoContract]
public class AppDataId
{
    [ProtoMember(1)] public string Id { get; set; } = Guid.NewGuid().ToString();
}
