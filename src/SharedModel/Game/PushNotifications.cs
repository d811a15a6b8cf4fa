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

    /// Link that a notification of this type opens if it has none of its own.
    public string? DefaultDeepLink { get; set; }
}

public class VerrowPushNotificationCollectionConfig
{
    public VerrowPushNotificationConfig[]? PushNotificationConfigs { get; set; }
}

/// Pushes a notification to the player's device, which shows it if the player allows notifications.
[ProtoContract, ServerEventData]
public class PushMessageEvent
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public string? Text { get; set; }

    /// JSON data that the device passes on to the game.
    [ProtoMember(3)] public string? Content { get; set; }
}
