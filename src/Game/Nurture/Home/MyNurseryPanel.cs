namespace Hollyrest;

/// The plant that is growing, and the collections below it.
public class MyNurseryPanel : Layout
{
    const float SpaceBelowHeader = 30, EndSpace = 200, BadgeFadeDistance = 150;
    const double FadeSeconds = 0.25;
    const string WelcomeSeenFlag = SaveKeys.NUFFlags.HasSeenNurtureWelcomePopup;

    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly NurtureCollectionHeaderLayout nurtureCollectionHeaderLayout = null!;
    readonly MyNurseryHeader headerLayout = null!;
    readonly NurtureCollectionsPanel nurtureCollectionsGroup = null!;
    readonly NurtureSproutBadge sproutBadge = null!;
    readonly CanvasGroup badgesGroup = null!;

    /// Over the list: keeps it still while something is being bought.
    readonly Graphic scrollScrim = null!;

    Tween? fading;

    /// Whether the list was built before any collections had loaded. It is rebuilt when they arrive.
    bool isMissingCollections;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static bool IsCollectionEnabled => GameConstants.Configs.Nurture.CollectionEnabled;
    static bool HasNoCollections => Manager?.NurtureCollections is not { Count: > 0 };

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnStartNurture, SetDirty);
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, SetDirty);
        this.Listen(UIEvent.OnStoreTransactionPending, () => SetScrollScrim(true));
        this.Listen(UIEvent.OnStoreTransactionFinished, () => SetScrollScrim(false));
        this.Listen(GameEvent.SeedPackBoxClosed, () => SetScrollScrim(false));
        GameEvent[] changes =
        [
            GameEvent.OnNurtureItemUnlocked, GameEvent.OnInviteFinished, GameEvent.OnNurtureSproutBadgeCountdownEnded,
            GameEvent.OnInventoryChanged, GameEvent.SeedPackBoxOpened,
        ];
        foreach (var news in changes) this.Listen(news, SetDirty, whileEnabled: true);
        // Rows keep the width that they were created with, so a resized window needs new ones.
        this.Listen(UIEvent.OnResolutionChanged, PushLayouts, whileEnabled: true);
        this.Listen(UIEvent.OpenCollectionPopup, () => FadeBadges(0), whileEnabled: true);
        this.Listen(UIEvent.CloseCollectionPopup, () => FadeBadges(1), whileEnabled: true);
    }

    public override void OnEnable()
    {
        PushLayouts();
        EventManager.Invoke(NUFEvent.MyNurseryOpened);
        if (GameConstants.Configs.Nurture.NurtureVersion3 && NUFManager.IsActive("NUFNurture")) NUFManager.Instance?.EndActiveFlow();
    }

    public override void OnDisable()
    {
        EventManager.Invoke(NUFEvent.ReturnedToChallengesFromNursery);
        Clear();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        SetSproutShare();
        if (IsCollectionEnabled) TryShowWelcomeCollectionsPopup();
        TweenUtils.SafeKill(fading);
        badgesGroup.Alpha = 1;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (container.Count == 0) PushLayouts();
        container.Refresh();
        SetSproutShare();
        SetScrollScrim(false);
    }

    public void PushLayouts()
    {
        if (!IsCollectionEnabled) return;
        isMissingCollections = HasNoCollections;
        container.Clear();
        container.ChildLayout = new ListLayout();
        if (GameConstants.Configs.Nurture.NurtureVersion3)
        {
            container.PushHeader(0, nurtureCollectionHeaderLayout);
            container.PushSpace(SpaceBelowHeader);
        }
        else container.Push(new MyNurseryHeader.Data("Collections", container, container.Count), headerLayout);
        container.Push(new NurtureCollectionsPanel.Data(container, container.Count, GetCollections()), nurtureCollectionsGroup);
        int collections = container.Count - 1;
        container.PushSpace(EndSpace);
        container.Close();
        // The panel of collections sets its own height when it gets its data. Doing that at once keeps the list from jumping up after a rebuild.
        container.SetInstance(container.GetInstance(collections), collections);
    }

    static List<NurtureCollectionData> GetCollections() =>
    [
        .. (Manager?.GetAllCollectionIds() ?? [])
            .Select(static id => Manager!.GetCollectionData(id))
            .Where(static one => one.CMSData is not null)
            .OrderByDescending(static one => one.CMSData!.Priority),
    ];

    public void ScrollToTop() => scrollRect.ScrollToTop();

    void SetSproutShare()
    {
        if (IsCollectionEnabled) sproutBadge.SetData(Manager?.ShareableSproutData);
        else sproutBadge.Refresh();
    }

    static void TryShowWelcomeCollectionsPopup()
    {
        if (NUFManager.GetFlag(WelcomeSeenFlag, false)) return;
        NUFManager.SaveFlag(WelcomeSeenFlag, true);
        CanvasManager.Instance?.OpenPopup<WelcomeCollectionsPopup>();
    }

    void SetScrollScrim(bool on) => scrollScrim.ReceivesPointer = on;

    void FadeBadges(float alpha)
    {
        TweenUtils.SafeKill(fading);
        fading = badgesGroup.FadeTo(alpha, FadeSeconds);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isMissingCollections && !HasNoCollections) PushLayouts();
        SetSproutBadgeOpacity();
    }

    /// Fades the sprout's badge out when the player scrolls down to the boxes below the collections, which it would cover.
    void SetSproutBadgeOpacity()
    {
        if (container.FindInstance(nurtureCollectionsGroup) is not NurtureCollectionsPanel collections) return;
        var badge = sproutBadge.CanvasGroup;
        float seen = container.ViewRect.YMax - container.GetRect(collections.Index).Y;
        badge.Alpha = 1 - Math.Clamp((seen - collections.HeightBeforePurchaseRows) / BadgeFadeDistance, 0, 1);
        badge.Interactable = badge.BlocksPointer = badge.Alpha > 0;
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        sproutBadge.Clear();
        TweenUtils.SafeKill(fading);
    }
}
