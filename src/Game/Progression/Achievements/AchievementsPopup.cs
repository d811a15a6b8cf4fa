using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Lists the visible achievements, the most relevant ones first. A button shows the rest.
public class AchievementsPopup : Panel
{
    const float SpaceBeforeMore = 15, EndSpace = 30, Side = 40, Lowest = 700, Highest = 1336;

    /// Between two rows.
    public const float Spacing = 20;

    readonly Container container = null!;
    readonly ScrollView scroll = null!;

    /// Area of the list. The height of the popup follows from it.
    readonly Rectangle listArea = null!;
    readonly Layout achievementLoadMoreTemplate = null!, inviteFriendsProgressTemplate = null!;

    // Row templates for achievements that can be claimed, for invitations, and for all others.
    readonly Layout readyTemplate = null!, inviteTemplate = null!, achievementLayoutTemplate = null!;

    /// Rows whose claim animation is playing. The list isn't refreshed meanwhile.
    readonly HashSet<SceneObject> animationSources = [];

    bool showsAll;

    /// Refreshes on updates, unless a claim animation is playing or the player has scrolled down: the list would jump.
    public override void OnCreate() => this.Listen(UIEvent.OnAchievementsUpdated,
        () => { if (animationSources.Count == 0 && scroll.Content.AnchoredPosition.Y < Spacing) SetDirty(); }, whileEnabled: true);

    public override void OnEnable()
    {
        listArea.Height = Lowest;
        animationSources.Clear();
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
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
        container.ChildLayout = new ListLayout(spacing: new(0, Spacing), padding: new(Side, 0));
        foreach (var one in shown) container.Push(one, GetTemplate(one));
        if (shown.Count < all.Count)
        {
            container.PushSpace(SpaceBeforeMore);
            container.Push((Action)OnPressShowMoreAchievements, achievementLoadMoreTemplate);
        }
        ShowInvites();
        container.PushSpace(EndSpace);
        container.RefreshLayouts();
        scroll.SetToTop();
        GrowToContent();
    }

    void ShowInvites()
    {
        if (!InviteManager.ShouldShowInvite() || Engine.Get<InviteManager>()?.Data is not { } invites) return;
        invites.UiContext = "achievements";
        container.PushSpace(Spacing);
        container.Push(invites, inviteFriendsProgressTemplate);
    }

    /// Fits the popup to its list. It may grow while it is open, but never shrinks.
    void GrowToContent() => listArea.Height = Math.Clamp(container.ContentSize.Y, listArea.Height, Highest);

    Layout GetTemplate(AchievementItemData one) => one.IsReadyToClaim ? readyTemplate : one.IsInviteType ? inviteTemplate : achievementLayoutTemplate;

    /// The first page ends a few rows after the last achievement that is completed, timed or about invitations.
    static List<AchievementItemData> GetFirstPage(List<AchievementItemData> all)
    {
        int last = all.FindLastIndex(static one => one.IsCompleted || one.IsInviteType || one.IsTimed);
        return [.. all.Take(last + Configs.Achievements.AchievementsFirstPageThreshold)];
    }

    void OnPressShowMoreAchievements()
    {
        showsAll = true;
        SetAchievements();
    }

    /// Postpones refreshes of the list while rows play their claim animation. The last row to finish triggers a refresh.
    public void AwaitAnimation(SceneObject source, bool animating)
    {
        if (animating) animationSources.Add(source);
        else if (animationSources.Remove(source) && animationSources.Count == 0) SetDirty();
    }
}
