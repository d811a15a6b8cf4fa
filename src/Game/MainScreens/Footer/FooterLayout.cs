using Tollmere.Econ;

namespace Hollyrest;

/// Footer of the game: a navigation bar with a tab for each main screen.
public class FooterLayout : Layout
{
    readonly ToggleColorAnim bgColorToggle = null!;
    readonly List<SelectorTabData> tabData = [];

    /// Visibility of each tab, in the order of tabData.
    readonly List<bool> enabledTabs = [];

    readonly FooterWarningLayout warning = null!;

    readonly TabNotification waterNotification = null!;

    readonly TabNotification giftNotification = null!;
    bool isInitialized;

    public readonly Selector Selector = null!;

    public override void OnCreate()
    {
        Selector.SetActive(false);
        this.Listen(EngineEvent.OnScreenChanged, warning.Clear);
        this.Listen(UIEvent.FooterWarningMessage, warning.SetData);
        this.Listen(EngineEvent.OnPopupClosed, SetDirty);
        foreach (var gain in (GameEvent[])[GameEvent.OnInventoryChanged, GameEvent.OnClaimCollectionPrize, GameEvent.OnClaimEndlessOffer])
            this.Listen(gain, SetDirty);
    }

    /// Takes a screen.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!Engine.IsRunning || data is not SceneObject screen) return;
        if (!isInitialized) Init();
        SetFooter(screen);
    }

    void Init()
    {
        isInitialized = true;
        tabData.Find(static tab => tab.Screen == "NurseryScreen")?.UnlockLevel = GameConstants.Configs.Nurture.MinLevelToEarnWater;
        (Selector.IsLocked, Selector.OnLockedTabPressed, Selector.OnTabPressed) = (SelectorUtils.IsLevelLocked, ShowLevelUnlockWarning, OnTabPressed);
        Selector.SetData(tabData);
        Selector.Set(0);
        Selector.SetEnabledTabs([.. enabledTabs]);
        SelectorUtils.AddBadge<FeedBadge>(Selector, "feed");
        SelectorUtils.AddBadge<NurseryBadge>(Selector, "nursery");
        SelectorUtils.AddBadge<SimpleBadge<AchievementsAdditiveBadge>>(Selector, "achievements");
        SelectorUtils.AddBadge<ProfileBadge>(Selector, "profile");
        if (GameConstants.Configs.ShowSubmittedChallengesBadge) SelectorUtils.AddBadge<VotingBadge>(Selector, "voting");
        waterNotification.SetData((Currency.Water, "nursery"));
        giftNotification.SetData((Currency.FriendGift, "achievements"));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!isInitialized || !Selector.Object.ActiveSelf) return;
        waterNotification.ShowNotification();
        if (Engine.Get<GiftingManager>() is { IsVisible: true }) giftNotification.ShowNotification();
    }

    void SetFooter(SceneObject screen)
    {
        var settings = screen.Get<FooterSettings>();
        int tab = FindTab(screen);
        Selector.SetActive(settings?.Show != false && tab >= 0);
        // In a wide window, hidden notifications lie beyond the screen's edge. They would be visible there while a garden fills the whole window.
        foreach (var notice in (TabNotification[])[waterNotification, giftNotification]) notice.SetActive(Selector.Object.ActiveSelf);
        if (!Selector.Object.ActiveSelf) return;
        bool isDark = settings?.IsDark == true;
        bgColorToggle.Set(isDark);
        Selector.IsDark = isDark;
        Selector.UnselectedTabColor = isDark ? GameConstants.Colors.DarkIconBlue : Styles.Get<Color>("quiet");
        Selector.Set(tab);
    }

    /// Index of the tab from which the player has reached this screen, or -1. Voting belongs to the tab of the screen that prepares it.
    int FindTab(SceneObject screen)
    {
        string? root = screen.Name == "VoteScreen" ? "VotePreScreen" : CanvasManager.Instance?.RootScreen?.Name;
        return tabData.FindIndex(tab => tab.Screen == root);
    }

    void OnTabPressed(int index)
    {
        EventManager.Invoke(InputEvent.OnFooterPressed, tabData[index].Screen);
        EventManager.Invoke(NUFEvent.OnFooterPressed);
    }

    public void ShowLevelUnlockWarning(int index) => warning.SetData(tabData[index].Screen switch
    {
        "NurseryScreen" => string.Format(StringConstants.TabUnlocks.PlayMoreChallenges, StringConstants.TabUnlocks.Nursery),
        "LeaderboardsScreen" => string.Format(StringConstants.TabUnlocks.PlayMoreChallenges, StringConstants.TabUnlocks.Leaderboards),
        "VotePreScreen" => string.Format(StringConstants.TabUnlocks.PlayMoreChallenges, StringConstants.TabUnlocks.Voting),
        _ => "",
    });
}
