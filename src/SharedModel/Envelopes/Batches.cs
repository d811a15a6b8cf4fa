using ProtoBuf;

namespace Kinloft.Common;

/// One request of a batch that is sent in a single HTTP request. It contains everything that it would send on its own.
[ProtoContract]
public class BatchedRequest : Request
{
    [ProtoMember(1)] public string? MethodName { get; set; }
    [ProtoMember(2)] public HttpMethod Method { get; set; }

    /// The call's own body; absent, not empty, when it has none.
    [ProtoMember(3)] public List<byte>? Content { get; set; }
    [ProtoMember(4)] public Dictionary<string, string>? Headers { get; set; }
    [ProtoMember(5)] public Dictionary<string, string>? QueryParams { get; set; }
    [ProtoMember(6)] public string? Id { get; set; }
}

/// The answers to a batch, each a whole response body, in the order of the calls.
[ProtoContract]
public class BatchedResponse : Response<List<byte[]>>;
