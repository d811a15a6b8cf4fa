using ProtoBuf;

namespace Kinloft.Client.Services;

/// Which version of something an answer has brought.
[ProtoContract]
public class ResponseVersion
{
    public ResponseVersion() { }

    public ResponseVersion(string? value) => Value = value;

    [ProtoMember(1)] public string? Value { get; set; }
}
