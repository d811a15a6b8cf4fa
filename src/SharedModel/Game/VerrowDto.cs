using ProtoBuf;

namespace Verrow.Common;

[ProtoContract]
public class VerrowDto
{
    [ProtoMember(1)] public int Id { get; set; }
}
