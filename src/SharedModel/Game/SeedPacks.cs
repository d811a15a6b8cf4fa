using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.Nurture;

[ProtoContract]
public class OpenSeedPackBoxRequest : Request
{
    [ProtoMember(1)] public int SeedPackBoxId { get; set; }

    /// Idempotency key: a retry with the same id returns the contents of the same box instead of opening another one.
    [ProtoMember(2)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class OpenSeedPackBoxResponse
{
    /// The plants whose seeds were in the box.
    [ProtoMember(1)] public List<NurtureDto>? Nurtures { get; set; }

    [ProtoMember(2)] public VerrowInventoryResponse? Inventory { get; set; }
}

[ProtoContract]
public class SeedPackBoxDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
}

[ProtoContract]
public class GetSeedPackBoxRarityProbabilityResponse
{
    /// In percent, by rarity id.
    [ProtoMember(1)] public Dictionary<int, double>? RarityProbabilities { get; set; }
}

[ProtoContract]
public class CreditSeedPackBoxRequest : Request
{
    [ProtoMember(1)] public int SeedPackBoxId { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
}

[ProtoContract]
public class AvailableSeedPacksResponse
{
    [ProtoMember(1)] public List<SeedPackDto>? AvailableSeedPacks { get; set; }
}

[ProtoContract]
public class SeedPackDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public bool OutOfStock { get; set; }
}

[ProtoContract]
public class SeedPackConfigDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public List<string>? NurtureIds { get; set; }
}

[ProtoContract]
public class OpenSeedPackRequest : Request
{
    [ProtoMember(1)] public int Id { get; set; }
}

[ProtoContract]
public class OpenSeedPackFromCollectionRequest : Request
{
    [ProtoMember(1)] public int CollectionId { get; set; }
}
