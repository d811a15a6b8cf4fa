using ProtoBuf;

namespace Kinloft.Client.Services;

/// Version of a server response, in a form that can be serialised.
[ProtoContract]
public class ResponseVersion
{
    public ResponseVersion() { }

    public ResponseVersion(string? value) => Value = value;

    [ProtoMember(1)] public string? Value { get; set; }
}
