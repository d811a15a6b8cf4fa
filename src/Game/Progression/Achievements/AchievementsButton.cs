namespace Hollyrest;

/// Leads to the achievements, and says how many rewards wait there.
public class AchievementsButton : Layout
{
    readonly SceneObject root = null!;
    readonly Badge badge = null!;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnClaimedAchievementsAmountUpdated, RefreshBadge);
        this.Listen(UIEvent.OnProfileDataChanged, RefreshBadge);
    }

    public override void OnEnable()
    {
        // Screens have one each, and lessons speak of the one that shows.
        root.GetOrAdd<UITarget>().SetTarget("achievementsButton");
        RefreshBadge();
    }

    public void RefreshBadge()
    {
        root.ActiveSelf = AchievementsManager.IsUnlocked;
        badge.Set(Engine.Get<AchievementsManager>()?.ClaimableCount ?? 0, hideAtZero: true);
    }

    public void OnButtonTapped()
    {
        CanvasManager.Instance?.OpenPopup<AchievementsPopup>();
        EventManager.Invoke(NUFEvent.OnAchievementButtonPressed);
    }
}
