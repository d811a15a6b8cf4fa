using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Notifications;

/// Reports that the player allows notifications, which is rewarded once.
[ProtoContract]
public class NotificationsRequest : Request
{
    /// Screen on which the player allowed notifications.
    [ProtoMember(1)] public string? ReferenceType { get; set; }

    [ProtoMember(2)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(3)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}
