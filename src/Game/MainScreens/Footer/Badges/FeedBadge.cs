namespace Hollyrest;

/// Badge of the feed tab: number of claimable achievements, which are reached from the feed.
public class FeedBadge : TabBadge
{
    public override void OnCreate()
    {
        this.Listen(GameEvent.InviteRewardsUpdated, SetDirty);
        foreach (var news in (UIEvent[])[UIEvent.OnAchievementsUpdated, UIEvent.OnClaimedAchievementsAmountUpdated]) this.Listen(news, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        Show(AchievementsManager.IsUnlocked ? Engine.Get<AchievementsManager>()?.ClaimableCount ?? 0 : 0, GameConstants.Colors.NotificationRed);
    }
}
