using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;

namespace Verrow.Common.Nurture;

/// Every plant that the player grows or has grown.
[ProtoContract]
public class NurtureStatusResponse
{
    /// Not used: the two lists below contain the plants.
    [ProtoMember(1)] public List<NurtureProgressDto>? NurtureProgress { get; set; }

    [ProtoMember(2)] public SproutDto? Sprout { get; set; }
    [ProtoMember(3)] public List<NurtureProgressDto>? NurtureInProgress { get; set; }
    [ProtoMember(4)] public List<NurtureProgressDto>? NurtureCompleted { get; set; }
    [ProtoMember(5)] public List<NurtureCollectionProgressDto>? NurtureCollectionProgress { get; set; }
}

/// One plant on its way from seed to garden item.
[ProtoContract]
public class NurtureProgressDto
{
    /// The kind of plant.
    [ProtoMember(1)] public int Id { get; set; }

    /// The plant is grown when it reaches the last stage.
    [ProtoMember(2)] public int StageIndex { get; set; }

    [ProtoMember(3)] public bool IsCompleted { get; set; }
    [ProtoMember(4)] public DateTime? CompletedOn { get; set; }
    [ProtoMember(5)] public int SeedPackId { get; set; }

    /// Id of this single planting, as players can grow the same kind of plant repeatedly.
    [ProtoMember(6)] public string? Guid { get; set; }

    /// Id of the collection to which the plant belongs.
    [ProtoMember(7)] public int? NurtureCollectionId { get; set; }

    [ProtoMember(8)] public bool SproutBoostEnabled { get; set; }
    [ProtoMember(9)] public bool GuaranteeNewBoostEnabled { get; set; }
    [ProtoMember(10)] public bool? GiftedBySproutShare { get; set; }
    [ProtoMember(11)] public int WateringCansUsed { get; set; }

    /// The rules that it was planted under.
    [ProtoMember(12)] public string? NurtureVersion { get; set; }
}

/// Plants a seed pack of the plant NurtureId, or grows the planting Guid by one stage.
[ProtoContract]
public class GrowRequest : Request
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Guid { get; set; }
    [ProtoMember(3)] public int? NurtureCollectionId { get; set; }
    [ProtoMember(4)] public int NurtureId { get; set; }
    [ProtoMember(5)] public bool WateringCanBoostConsumed { get; set; }
}

[ProtoContract]
public class GrowResponse
{
    [ProtoMember(1)] public NurtureProgressDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? Inventory { get; set; }
    [ProtoMember(3)] public NurtureCollectionProgressDto? NurtureCollectionProgress { get; set; }

    /// The sprout that the player can share after this request, or null if there is none.
    [ProtoMember(4)] public SproutDto? Sprout { get; set; }
}

public class UpdateActiveNurtureDto
{
    public NurtureProgressDto? NurtureProgress { get; set; }
    public VerrowInventoryResponse? Inventory { get; set; }
    public NurtureCollectionProgressDto? NurtureCollectionProgress { get; set; }
}

[ProtoContract]
public class BuyWaterCanRequest : Request
{
    [ProtoMember(1)] public string? NurtureGuid { get; set; }

    /// Idempotency key: a retry with the same id neither buys nor uses another watering can.
    [ProtoMember(2)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class BuyWaterCanResponse
{
    [ProtoMember(1)] public bool CanAffordNextStage { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? Inventory { get; set; }
}

/// A sprout that the player can share with a friend until it expires.
[ProtoContract]
public class SproutDto
{
    /// The plant's id, as decimal text.
    [ProtoMember(1)] public string? Id { get; set; }

    [ProtoMember(2)] public DateTime ExpiresOn { get; set; }
}

[ProtoContract]
public class SproutClaimResponse
{
    /// Profile of the friend who accepted the player's sprout.
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }

    [ProtoMember(2)] public VerrowInventoryResponse? Inventory { get; set; }
}

[ProtoContract]
public class NurtureResetRequest : Request
{
    [ProtoMember(1)] public List<int>? NurtureIds { get; set; }
}

[ProtoContract]
public class CreditNurtureRequest : Request
{
    [ProtoMember(1)] public int NurtureId { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
}

[ProtoContract]
public class NurtureDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public DateTime? Start { get; set; }
    [ProtoMember(5)] public DateTime? End { get; set; }

    /// A mask of EnvFlags.
    [ProtoMember(6)] public int Env { get; set; }

    /// The garden item that it grows into.
    [ProtoMember(7)] public int ItemId { get; set; }

    [ProtoMember(8)] public List<string>? StageIds { get; set; }
    [ProtoMember(9)] public int RarityId { get; set; }
    [ProtoMember(10)] public int CardId { get; set; }
    [ProtoMember(11)] public string? Guid { get; set; }
    [ProtoMember(12)] public int CollectionId { get; set; }
}

[ProtoContract]
public class NurtureStageDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public DateTime? Start { get; set; }
    [ProtoMember(5)] public DateTime? End { get; set; }

    /// A mask of EnvFlags.
    [ProtoMember(6)] public int Env { get; set; }

    [ProtoMember(7)] public List<LineItemAdjustmentDto>? Cost { get; set; }
}

[ProtoContract]
public class NurtureRarityDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
}

[ProtoContract]
public class NurtureCardDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? CardImage { get; set; }
}

[ProtoContract]
public class WaterOverrideConfigDto
{
    [ProtoMember(1)] public List<int>? WaterCostThresholds { get; set; }
    [ProtoMember(2)] public bool Enabled { get; set; }
}
