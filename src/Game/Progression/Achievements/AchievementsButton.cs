namespace Hollyrest;

/// Opens the achievements, and shows how many rewards can be claimed.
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
        // Several screens have this button, and the tutorial has to find the visible one.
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
