namespace Hollyrest;

/// Gifts to open and the wheel to turn. Without any, gifts that the player could give.
public class GiftingAdditiveBadge : AdditiveBadge
{
    static GiftingManager? Gifts => Engine.Get<GiftingManager>();

    public override int Count => Gifts?.CommunityFooterBadgeCount ?? 0;
    public override bool IsSeen => Count == 0;
    public override int SeenCount => Gifts?.BlueNotifThresholdCount ?? 0;
}
