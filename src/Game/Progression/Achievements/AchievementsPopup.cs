using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What there is to achieve: what can be claimed first, then what is near.
public class AchievementsPopup : Panel
{
    const float SpaceBeforeMore = 15, EndSpace = 30, Side = 40, Lowest = 700, Highest = 1336;

    /// Between two rows.
    public const float Spacing = 20;

    readonly Container container = null!;
    readonly ScrollView scroll = null!;

    /// For the list.
    readonly Rectangle room = null!;
    readonly Layout achievementLoadMoreTemplate = null!, inviteFriendsProgressTemplate = null!;

    // What an achievement looks like while there is something to tap, and otherwise.
    readonly Layout readyTemplate = null!, inviteTemplate = null!, achievementLayoutTemplate = null!;

    /// Rows that are busy with what was claimed.
    readonly HashSet<SceneObject> animationSources = [];

    bool showsAll;

    /// News show at once, unless the player has scrolled on: the list would jump.
    public override void OnCreate() => this.Listen(UIEvent.OnAchievementsUpdated,
        () => { if (animationSources.Count == 0 && scroll.Content.AnchoredPosition.Y < Spacing) SetDirty(); }, whileEnabled: true);

    public override void OnEnable()
    {
        room.Height = Lowest;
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
        MakeRoom();
    }

    void ShowInvites()
    {
        if (!InviteManager.ShouldShowInvite() || Engine.Get<InviteManager>()?.Data is not { } invites) return;
        invites.UiContext = "achievements";
        container.PushSpace(Spacing);
        container.Push(invites, inviteFriendsProgressTemplate);
    }

    /// The sheet is as high as its list, and doesn't sink before it closes.
    void MakeRoom() => room.Height = Math.Clamp(container.ContentSize.Y, room.Height, Highest);

    Layout GetTemplate(AchievementItemData one) => one.IsReadyToClaim ? readyTemplate : one.IsInviteType ? inviteTemplate : achievementLayoutTemplate;

    /// As far as there is something to be had, or to be hurried with, and a few more.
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

    /// The list stands still while rows tell of what was claimed. The last of them shows it as it is now.
    public void AwaitAnimation(SceneObject source, bool animating)
    {
        if (animating) animationSources.Add(source);
        else if (animationSources.Remove(source) && animationSources.Count == 0) SetDirty();
    }
}
