using ProtoBuf;

namespace Kinloft.Common.Gifting;

[ProtoContract]
public class FacebookGiftingSendRequest : Request
{
    /// Which gift each friend gets, by the friend's id in that network.
    [ProtoMember(1)] public Dictionary<string, string>? FriendsAndGifts { get; set; }
}

[ProtoContract]
public class FacebookGiftingClaimRequest : Request
{
    [ProtoMember(1)] public List<int>? UserIds { get; set; }
}

[ProtoContract]
public class FacebookGiftingCooldownResponse : Response
{
    /// End of the cooldown during which a friend can't receive gifts, by the friend's id in the social network.
    [ProtoMember(101)] public Dictionary<string, DateTime>? FriendsOnCooldown { get; set; }

    [ProtoMember(102)] public DateTime ServerTime { get; set; }
}

[ProtoContract]
public class ReceivedGiftDto
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(2)] public DateTime Date { get; set; }
    [ProtoMember(3)] public string? Id { get; set; }
}

public class GiftingConfig
{
    public TimeSpan? Cooldown { get; set; }

    /// Contents of each gift, by gift id.
    public Dictionary<string, List<LineItemAdjustmentDto>>? Gifts { get; set; }
}
