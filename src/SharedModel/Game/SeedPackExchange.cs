using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Nurture;

namespace Verrow.Common.Runtime.Nurture;

[ProtoContract]
public class GetAvailableSeedPackBoxesForExchangeResponse
{
    [ProtoMember(1)] public List<SeedPackBoxDto>? SeedPackBoxes { get; set; }
}

/// Trades seeds of a grown plant for a seed-pack box.
[ProtoContract]
public class NurtureExchangeRequest : Request
{
    [ProtoMember(1)] public int NurtureId { get; set; }
    [ProtoMember(2)] public int SeedPackBoxId { get; set; }

    /// Whoever asks again under the same id trades once, and hears once more what was in the box.
    [ProtoMember(3)] public string? TransactionId { get; set; }
}
