using ProtoBuf;
using static Kinloft.Common.ObfuscatorUtility;

namespace Kinloft.Common;

/// Everything that the player owns, by commodity key.
[ProtoContract]
public class InventoryResponse
{
    [ProtoMember(1)] public Dictionary<string, UserInventoryLineItemDto> OwnedItems { get; set; } = [];
    [ProtoMember(2)] public long Version { get; set; }
}

/// The player's balance of one commodity.
[ProtoContract]
public class UserInventoryLineItemDto
{
    [ProtoMember(1)] public long Count { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(2)] public DateTime Modified { get; set; }
    [ProtoMember(3)] public DateTime? RechargeDate { get; set; }
    [ProtoMember(4)] public DateTime? Created { get; set; }

    public UserInventoryLineItemDto Clone() => (UserInventoryLineItemDto)MemberwiseClone();

    /// Compares the contents. Equals(object) still compares references.
    public bool Equals(UserInventoryLineItemDto? other) =>
        other is not null && Count == other.Count && Modified == other.Modified
        && RechargeDate == other.RechargeDate && Created == other.Created;
}
