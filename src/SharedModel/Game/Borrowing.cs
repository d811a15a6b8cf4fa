using Kinloft.Common.PlayerXp;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Borrowing;

[ProtoContract]
public class BorrowingInventoryResponse
{
    /// The items that each friend can lend. Null where there are none.
    [ProtoMember(1)] public Dictionary<int, List<int>?>? Inventories { get; set; }
}

[ProtoContract]
public class BorrowingStatusResponse
{
    /// Experience earned because others used the player's items.
    [ProtoMember(1)] public int Borrowed { get; set; }

    [ProtoMember(2)] public List<ProfileDto>? Borrowers { get; set; }
    [ProtoMember(3)] public PlayerXpDto? PlayerLevelStatus { get; set; }
}
