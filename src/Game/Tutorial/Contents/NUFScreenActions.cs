namespace Hollyrest;

// ---- badges and headers ----

public sealed class NUFOverrideStoreBadge() : NUFTargetAction<CurrencyButton>(static (purse, data) => purse.SetBadge(data.GetParsed("value", 0)));
public sealed class NUFOverrideTabBadge() : NUFTargetAction<SelectorTab>(static (tab, data) => tab.SetBadge(data.GetInt("value")));

public sealed class NUFSetChallengeFeedHeader() : NUFDelayedAction(static data =>
    TargetUtils.Find<ChallengeFeedHeader>("challengeFeedHeader")?.SetNUFButtonStates(
        data.GetBool("PlayerLevel"), data.GetBool("StarScore", true), data.GetBool("CurrencyButton", true)));

public sealed class NUFSetDesignHeader() : NUFDelayedAction(static data =>
    TargetUtils.Find<DesignHeader>("designHeader")?.SetNUFButtonStates(
        data.GetBool("PlayerLevel"), data.GetBool("BackButton", true), data.GetBool("VisibilityButton", true),
        data.GetBool("UndoRedoButton", true), data.GetBool("CurrencyButton", true), data.GetBool("LoginHeader")));

/// Freezes the price tags in the garden, or lets them move again.
public sealed class NUFFreezePriceTag() : NUFDelayedAction(static data =>
{
    foreach (var place in new[] { CanvasManager.Instance?.TopScreen, TargetUtils.TutorialHighlight?.Object })
        foreach (var tag in place?.AllBelow<PriceTag>() ?? [])
        {
            tag.UpdatePriceTag();
            tag.Freeze(data.GetBool("freeze"));
        }
});

// ---- input ----

public sealed class NUFBlockInput() : NUFAction(static data =>
    TargetUtils.TutorialHighlight?.ToggleInputBlocker(data.GetParsed("value", true), data.GetParsed("duration", 0)));

/// Enables the named tabs of the footer and disables all others.
public sealed class NUFBottomNavToggle() : NUFTargetAction<SelectorTab>(static (_, data) =>
{
    string[] tabs = ["challengeFeed", "checklist", "voting", "shop", "profile"];
    for (int i = 0; i < tabs.Length; i++) TargetUtils.Find<SelectorTab>($"footerTab{i}")?.SetInteraction(data.GetBool(tabs[i]));
}, "footerTab0");

/// Does nothing and never completes, so it suits only steps that end with an event.
public sealed class NUFActivateStoreItem : NUFContent;

// ---- lists ----

public sealed class NUFScrollToSelectedItem() : NUFTargetAction<SelectionPanel>(
    static (panel, _) => panel.ScrollToItem(spawnerFilterChanged: false), "designSelectionPanel");
public sealed class NUFScrollToStoreTop() : NUFTargetAction<StorePopup>(static (store, _) => store.ScrollToTop(), "storePopupPanel");

/// Scrolls the target to the middle of its list.
public sealed class NUFScrollToSelectedRegion() : NUFTargetAction<UITarget>(static (target, _) =>
{
    if (target.Object.Above<ScrollView>() is { } list) list.ScrollToMiddle(target.Rectangle);
    else Log.LogError($"{target.Target} is in no list", Log.Channel.NUF);
});

/// Stops the inertia of a scrolling list.
public sealed class NUFFreezeScroll() : NUFAction(static data => TargetUtils.FindUITarget(data.GetString("target"))?.Get<ScrollView>()?.Velocity = default);

/// Keeps the challenge feed at its top until the step ends.
public sealed class NUFZeroChallengeFeedScroll : NUFContent
{
    ChallengeFeedScreen? held;

    public override void ActivateContent()
    {
        base.ActivateContent();
        held = CanvasManager.Instance?.TopScreen?.Get<ChallengeFeedScreen>();
        held?.HoldAtTop(true);
        OnContentComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        held.OrNull()?.HoldAtTop(false);
        held = null;
    }
}

// ---- the picker ----

public sealed class NUFSetFilter() : NUFAction(static data =>
{
    var filter = Enum.TryParse(data.GetString("filterType"), out FilterType type) ? FilterUtils.FindFilter(type, data.GetString("value")) : null;
    if (filter is null || CanvasManager.Instance?.TopScreen?.Get<DesignScreen>()?.SelectionPanel.SearchBar is not { } bar) return;
    bar.AddFilter(filter);
    bar.Refresh();
    bar.OnChanged?.Invoke();
});

public sealed class NUFSetItemCollection() : NUFAction(static data =>
{
    List<CollectionData> rows = [.. data.GetIntList("ids").Select(static id => GlobalData.GameData?.Collections.Find(row => row.Id == id)).OfType<CollectionData>()];
    Log.LogChannel($"SetCollections: {rows.Count}", Log.Channel.NUF);
    CanvasManager.Instance?.TopScreen?.Get<DesignScreen>()?.SelectionPanel.SetItemCollections(rows);
});

public sealed class NUFClearOpenCollections() : NUFAction(static _ => EventManager.Invoke(UIEvent.ClearOpenCollections));

// ---- the inbox ----

/// Pins the message with the given title to the top of the inbox until the step ends.
public sealed class NUFForceMailFirst : NUFDelayableContent
{
    protected override void OnDelayComplete()
    {
        Pin(ContentData.GetString("target"));
        base.OnDelayComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        Pin("");
    }

    static void Pin(string title) => Engine.Get<MailManager>()?.PinnedMailTitle = title;
}

/// Waits some seconds at most for the result of a garden to arrive in the inbox, and moves it to the top.
public sealed class NUFPrepareInbox : NUFDelayableContent
{
    protected override System.Collections.IEnumerator WaitForDelay()
    {
        NUFManager.Instance?.DisableProfileRefresh(true);
        var profile = CanvasManager.Instance?.TopScreen?.Get<ProfileScreen>();
        if (profile is not null) yield return profile.WaitForResult();
        NUFManager.Instance?.DisableProfileRefresh(false);
        profile.OrNull()?.Refresh();
        NUFManager.Instance?.DisableProfileRefresh(true);
        NUFManager.InboxFetchEnabled = true;
        EndDelay();
    }
}
