using ProtoBuf;

namespace Kinloft.Common;

/// Place where an event is shown. Values that this version doesn't know are kept and compared by name.
[ProtoContract]
public sealed record KinloftEventCategory
{
    public static readonly KinloftEventCategory EventLobby = new(nameof(EventLobby));
    public static readonly KinloftEventCategory Tournament = new(nameof(Tournament));
    public static readonly KinloftEventCategory MainLobby = new(nameof(MainLobby));
    public static readonly KinloftEventCategory ArenaPromotions = new(nameof(ArenaPromotions));
    public static readonly KinloftEventCategory MainLobbyLockedEventLobby = new(nameof(MainLobbyLockedEventLobby));

    public KinloftEventCategory() { }

    public KinloftEventCategory(string? value) => InternalValue = value;

    [ProtoMember(1)] public string? InternalValue { get; set; }

    public override int GetHashCode() => InternalValue?.GetHashCode() ?? -1;
}
