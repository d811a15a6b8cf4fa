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
