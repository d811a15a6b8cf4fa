using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.Subscriptions;

[ProtoContract]
public class SubscriptionsManifest : IVersionedResponse
{
    [ProtoMember(1)] public Dictionary<string, SubscriptionDto>? Subscriptions { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class SubscriptionDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public SubscriptionFlags Flags { get; set; }
    [ProtoMember(5)] public bool Active { get; set; }
    [ProtoMember(6)] public TimeSpan Duration { get; set; }

    /// How long its grants stay after a payment has failed.
    [ProtoMember(7)] public TimeSpan GracePeriod { get; set; }

    [ProtoMember(8)] public List<SubscriptionGrantDto>? Grants { get; set; }
    [ProtoMember(9)] public Dictionary<string, string>? Metadata { get; set; }
    [ProtoMember(10)] public string? ImageUrl { get; set; }
}

[ProtoContract]
public class SubscriptionGrantDto
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
    [ProtoMember(3)] public SubscriptionGrantFlags Flags { get; set; }
}

[ProtoContract]
public class UserSubscriptionsDto
{
    [ProtoMember(1)] public List<UserSubscriptionDto>? Subscriptions { get; set; }
    [ProtoMember(2)] public bool HasUserEverSubscribed { get; set; }
}

[ProtoContract]
public class UserSubscriptionDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? SubscriptionId { get; set; }
    [ProtoMember(3)] public bool Active { get; set; }
    [ProtoMember(4)] public DateTime StartTime { get; set; }
    [ProtoMember(5)] public DateTime? LastRenewed { get; set; }
    [ProtoMember(6)] public DateTime ExpiresOn { get; set; }
    [ProtoMember(7)] public bool AutoRenewal { get; set; }
    [ProtoMember(9)] public bool IsTrial { get; set; }
    [ProtoMember(10)] public bool UsedTrial { get; set; }
    [ProtoMember(11)] public int RenewalLevel { get; set; }
    [ProtoMember(12)] public bool? IsIntroductoryPeriod { get; set; }
}

[ProtoContract]
public class GrantSubscriptionResultDto
{
    [ProtoMember(1)] public UserSubscriptionDto? Subscription { get; set; }
    [ProtoMember(2)] public InventoryAdjustmentDto? InventoryAdjustment { get; set; }
    [ProtoMember(3)] public string? PlatformTransactionId { get; set; }
}

[ProtoContract]
public class TrialSubscriptionEligibilityResponse
{
    [ProtoMember(1)] public Dictionary<string, bool>? TrialSubscriptions { get; set; }
}
