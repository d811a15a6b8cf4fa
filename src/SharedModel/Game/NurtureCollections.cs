using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.Nurture;

[ProtoContract]
public class AvailableNurtureCollectionResponse
{
    [ProtoMember(1)] public List<NurtureCollectionDto>? AvailableNurtureCollections { get; set; }
}

/// A group of plants with a prize for growing all of them.
[ProtoContract]
public class NurtureCollectionDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public List<int>? NurtureIds { get; set; }
    [ProtoMember(4)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(5)] public bool Unlocked { get; set; }
}

[ProtoContract]
public class NurtureCollectionProgressDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public int Progress { get; set; }
    [ProtoMember(3)] public bool PrizeCollected { get; set; }
    [ProtoMember(4)] public bool Unlocked { get; set; }
    [ProtoMember(5)] public bool IsPrizeClaimable { get; set; }
}

/// Plants one of the player's seed packs from a collection. The server chooses which.
[ProtoContract]
public class OpenSeedFromCollectionRequest : Request
{
    [ProtoMember(1)] public int NurtureCollectionId { get; set; }
    [ProtoMember(2)] public bool UseSproutBoost { get; set; }

    /// Draws a plant that the player hasn't found yet.
    [ProtoMember(3)] public bool UseGuaranteeNewBoost { get; set; }
}

[ProtoContract]
public class NurtureClaimCollectionRequest : Request
{
    [ProtoMember(1)] public int CollectionId { get; set; }
}

[ProtoContract]
public class NurtureClaimCollectionResponse
{
    [ProtoMember(1)] public VerrowInventoryResponse? Inventory { get; set; }
    [ProtoMember(2)] public NurtureCollectionProgressDto? NurtureCollectionProgress { get; set; }
}

[ProtoContract]
public class NurtureCollectionResetRequest : Request
{
    [ProtoMember(1)] public List<int>? NurtureCollectionIds { get; set; }
}

[ProtoContract]
public class ResetNurtureCollectionProgressResponse
{
    [ProtoMember(1)] public List<NurtureCollectionProgressDto>? NurtureCollections { get; set; }
}

[ProtoContract]
public class AutoCompleteNurtureCollectionRequest : Request
{
    [ProtoMember(1)] public int NurtureCollectionId { get; set; }
}

public class RandomNurtureFromCollectionSimulationResponse
{
    public int NurtureCollectionId { get; set; }
    public int TotalSimulations { get; set; }
    public int IterationsPerSimulation { get; set; }
    public Dictionary<string, Dictionary<string, string>>? SimulationResult { get; set; }
    public Dictionary<string, List<string>>? DiscoveredNurtureIdsPerSimulation { get; set; }
}
