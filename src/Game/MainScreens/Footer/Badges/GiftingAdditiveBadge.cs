namespace Hollyrest;

/// Counts gifts to open, plus one if the gifting wheel can be spun. Without any, it counts the gifts left to send, if there are many.
public class GiftingAdditiveBadge : AdditiveBadge
{
    static GiftingManager? Gifts => Engine.Get<GiftingManager>();

    public override int Count => Gifts?.CommunityFooterBadgeCount ?? 0;
    public override bool IsSeen => Count == 0;
    public override int SeenCount => Gifts?.BlueNotifThresholdCount ?? 0;
}
