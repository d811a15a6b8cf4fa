using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Nurture;

namespace Verrow.Common.Runtime.Nurture;

[ProtoContract]
public class GetAvailableSeedPackBoxesForExchangeResponse
{
    [ProtoMember(1)] public List<SeedPackBoxDto>? SeedPackBoxes { get; set; }
}

/// Trades seed packs of a plant that the player has grown for a seed pack box, which is opened at once.
[ProtoContract]
public class NurtureExchangeRequest : Request
{
    [ProtoMember(1)] public int NurtureId { get; set; }
    [ProtoMember(2)] public int SeedPackBoxId { get; set; }

    /// Idempotency key: a retry with the same id returns the contents of the same box instead of trading again.
    [ProtoMember(3)] public string? TransactionId { get; set; }
}
