using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.PushNotifications;

public enum VerrowPushNotificationType
{
    None,
    CoopPartnership,
    GiftReceived,
}

public class VerrowPushNotificationConfig
{
    public VerrowPushNotificationType PushType { get; set; }
    public bool Enabled { get; set; }

    /// Where a push of this kind leads when it brings no link of its own.
    public string? DefaultDeepLink { get; set; }
}

public class VerrowPushNotificationCollectionConfig
{
    public VerrowPushNotificationConfig[]? PushNotificationConfigs { get; set; }
}

/// Comes to the player's device, and is shown there if he allows it.
[ProtoContract, ServerEventData]
public class PushMessageEvent
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public string? Text { get; set; }

    /// What the device tells the game of it, as JSON.
    [ProtoMember(3)] public string? Content { get; set; }
}
