using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What there is to achieve: what can be claimed first, then what is near.
public class AchievementsPopup : Panel
{
    const float SpaceBeforeMore = 15, EndSpace = 30;

    readonly Container container = null!;
    readonly Layout achievementLayoutTemplate = null!, achievementLoadMoreTemplate = null!;

    /// Rows that are busy with what was claimed.
    readonly HashSet<SceneObject> animationSources = [];

    bool showsAll;

    public override void OnCreate() => this.Listen(UIEvent.OnAchievementsUpdated, () => { if (animationSources.Count == 0) SetDirty(); }, whileEnabled: true);

    public override void OnEnable()
    {
        animationSources.Clear();
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
        _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }

    public override void Refresh()
    {
        if (!NUFManager.IsProfileRefreshDisabled) SetAchievements();
        base.Refresh();
    }

    void SetAchievements()
    {
        var all = AchievementDataUtils.GetAchievementsSorted(Engine.Get<AchievementsManager>()?.GetVisibleAchievements() ?? []);
        var shown = showsAll ? all : GetFirstPage(all);
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 20), padding: new(8, 20));
        container.PushList(shown, achievementLayoutTemplate);
        if (shown.Count < all.Count)
        {
            container.PushSpace(SpaceBeforeMore);
            container.Push((Action)OnPressShowMoreAchievements, achievementLoadMoreTemplate);
        }
        container.PushSpace(EndSpace);
        container.RefreshLayouts();
    }

    /// As far as there is something to be had, or to be hurried with, and a few more.
    static List<AchievementItemData> GetFirstPage(List<AchievementItemData> all) =>
        [.. all.Take(all.FindLastIndex(static one => one.IsCompleted || one.IsInviteType || one.IsTimed) + Configs.Achievements.AchievementsFirstPageThreshold)];

    void OnPressShowMoreAchievements()
    {
        showsAll = true;
        SetAchievements();
    }

    /// The list stands still while rows tell of what was claimed. The last of them shows it as it is now.
    public void AwaitAnimation(SceneObject source, bool animating)
    {
        if (animating) animationSources.Add(source);
        else if (animationSources.Remove(source) && animationSources.Count == 0) SetDirty();
    }
}
