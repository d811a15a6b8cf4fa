using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Badge of the nursery tab. Claimable collection prizes take precedence over a plant that can grow, and that over a sprout to share.
public class NurseryBadge : TabBadge
{
    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnInventoryChanged, GameEvent.OnClaimCollectionPrize, GameEvent.OnNurtureSproutBadgeCountdownEnded])
            this.Listen(news, SetDirty);
        this.Listen(EngineEvent.OnScreenChanged, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (NurtureUtils.CanClaimCollectionPrize()) Show(NurtureUtils.GetClaimableCollectionCount(), Colors.NotificationRed);
        else if (NurtureUtils.HasSomethingToGrow()) Show(1, Colors.Azure);
        else if (Engine.Get<NurtureManager>()?.CanShareSprout() == true) Show($"<size=18>{Icons.clock}</size>", Colors.EnabledGreen);
        else Show(0, Colors.NotificationRed);
    }
}
