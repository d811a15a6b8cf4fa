using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Notifications;

/// Tells that the player allows notifications, for the reward.
[ProtoContract]
public class NotificationsRequest : Request
{
    /// The screen where they did.
    [ProtoMember(1)] public string? ReferenceType { get; set; }

    [ProtoMember(2)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(3)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}
