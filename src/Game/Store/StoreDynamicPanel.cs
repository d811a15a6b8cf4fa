using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Base of the store's popups: fills a list with titles and buttons as the commands of the store's layout say.
public class StoreDynamicPanel : Panel
{
    const float PopupWidth = 650, TitleHorizontalPadding = 28, ButtonHorizontalPadding = 20, ButtonHorizontalSpacing = 20;
    const float CellBaseHeight = 300, CellHeightIncrement = 21, TwoColumnCellHeight = 363, CoinCellHeightReduction = 35;

    /// Height of a row with two bundles, enough for the highest one.
    const float BundlePairHeight = 492;

    const float SpaceBeforeTitle = 36, TitleHeight = 48, SpaceAfterTitle = 24, SpaceForHiddenTitle = 29.5f;

    /// Storefront for ads. The catalogue only decides whether it exists; its items come from StoreUtils.GetAdsItems.
    const string AdsContext = "AdsContext";

    static readonly Vector2 spacing = new(ButtonHorizontalSpacing, 20.5f), padding = new(ButtonHorizontalPadding, 0);

    protected readonly Container Container = null!;
    readonly Layout titlePrefab = null!, bundleLargePrefab = null!, currencyPrefab = null!, dailyRewardPrefab = null!,
        loginRewardPrefab = null!, boostPrefab = null!, storeButtonSeedPackBox = null!, adsPrefab = null!;

    // Buttons for offers that aren't items of the layout's storefronts.
    readonly Layout storeButtonInviteReward = null!, storeButtonEndlessOffer = null!, storeButtonNotifications = null!, seasonPassPrefab = null!,
        storeButtonInvites = null!;

    /// Maps each tab to the index of the first list entry in its section.
    protected Dictionary<string, int> SelectorTabs { get; } = [];

    /// Current number of columns, as set by the layout's last command for it.
    int columns = 1;

    /// Width of the list in canvas units.
    protected virtual float Width => PopupWidth;

    bool IsWide => Width > PopupWidth;

    public override void Clear()
    {
        base.Clear();
        Container.Clear();
    }

    // ---- commands of the layout ----

    protected void SetLayout(CompositeStoreData store)
    {
        SelectorTabs.Clear();
        SetColumns(1, "");
        string title = "";
        foreach (var command in store.StoreOrderList)
            if (command.ContainsKey("selector"))
            {
                SelectorTabs.TryAdd(command.GetString("selector"), Container.Count);
                if (command.ContainsKey("titleLabel")) PushHeading(command.GetString("titleLabel"));
            }
            else if (command.ContainsKey("title"))
            {
                title = command.GetString("title");
                PushHeading(title, isHidden: !command.GetBool("show", fallback: !command.ContainsKey("show")));
            }
            else if (command.ContainsKey("layout"))
            {
                if (command.GetString("layout") == "columns") SetColumns(Math.Max(1, command.GetInt("count")), title);
                else Log.LogError($"There is no configuration for layout layoutType={command.GetString("layout")}", Log.Channel.Release);
            }
            else if (command.ContainsKey("context")) PushStoreContext(store, command.GetString("context"));
            else if (command.ContainsKey("pushLayout")) PushLayout(command.GetString("pushLayout"));
            else Log.LogError($"The following StoreOrder command is not recognized = {command.Keys.FirstOrDefault()}", Log.Channel.Release);
    }

    void SetColumns(int count, string title)
    {
        columns = count;
        Container.ChildLayout = count == 1 ? new ListLayout(spacing, padding) : MakeGrid(count, count == 2 ? TwoColumnCellHeight
            : CellBaseHeight + CellHeightIncrement * (count - 1) - (count == 3 && title == "Coins" ? CoinCellHeightReduction : 0));
    }

    GridLayout MakeGrid(int count, float height) => new(count)
    {
        CellSize = new((Width - 2 * ButtonHorizontalPadding - ButtonHorizontalSpacing * (count - 1)) / count, height),
        Options = new(spacing, padding),
    };

    /// Adds buttons to the list. In a wide window, bundles are shown in pairs; everything else in a single column stays so.
    void Push<T>(List<T> items, Layout template)
    {
        bool inPairs = IsWide && template == bundleLargePrefab;
        if (columns == 1 && inPairs != Container.ChildLayout is GridLayout)
            Arrange(inPairs ? MakeGrid(2, BundlePairHeight) : new ListLayout(spacing, padding));
        Container.PushList(items, template);
    }

    void Arrange(IContainerLayout? layout)
    {
        if (Container.Count > 0) Container.PushSpace(spacing.Y);
        Container.ChildLayout = layout;
    }

    /// Adds a title, or only its space if it is hidden, and restores the child layout for what follows. The title for boosts is left out until the player can
    /// earn water.
    void PushHeading(string text, bool isHidden = false)
    {
        var layout = Container.ChildLayout;
        if (isHidden) Container.PushSpace(SpaceForHiddenTitle);
        else if (GlobalData.Level >= Configs.Nurture.MinLevelToEarnWater || !text.Contains("Boost")) PushTitle(text);
        Container.ChildLayout = layout;
    }

    protected void PushTitle(string text)
    {
        if (Container.Count > 0) Container.PushSpace(SpaceBeforeTitle);
        Container.ChildLayout = new GridLayout(1)
        {
            CellSize = new(Width - 2 * TitleHorizontalPadding, TitleHeight),
            Options = new(default, new(TitleHorizontalPadding, 0)),
        };
        Container.Push(Loc.Get(text, text), titlePrefab);
        Container.PushSpace(SpaceAfterTitle);
    }

    void PushStoreContext(CompositeStoreData store, string context)
    {
        if (store.StoreFrontDataList.Find(front => front.ContextName == context) is not { } front)
        {
            Log.LogError($"Context data not found for context {context}", Log.Channel.Release);
            return;
        }
        if (GetStoreButtonPrefab(context) is not { } template
            || (context == AdsContext ? StoreUtils.GetAdsItems() : front.Items.FindAll(StoreUtils.IsVisible)) is not { Count: > 0 } items) return;
        Push(items, template);
    }

    void PushLayout(string name)
    {
        if (name == "StoreButtonInviteReward") PushInvites();
        if (GetButtonLayout(name) is not { } template) return;
        // Within a section of several columns, the button takes the whole width.
        var around = columns > 1 ? Container.ChildLayout : null;
        if (around is not null) Arrange(new ListLayout(spacing, padding));
        Push<StoreItemData>([new()], template);
        if (around is not null) Arrange(around);
    }

    /// Shows the progress of the invited friends, if the player has rewards to claim for them. The store's badge counts these rewards.
    void PushInvites()
    {
        if (Engine.Get<InviteManager>() is not { ClaimableCount: > 0, Data: var invites }
            || CheckColumns(1, storeButtonInvites, "invitations") is not { } template) return;
        invites.UiContext = "storePopup";
        Push([invites], template);
    }

    /// Adds a bundle or the season pass above the other offers of OutOfCurrencyPopup.
    protected void PushBundleButton(StoreItemData bundle)
    {
        const float Width = PopupWidth - 2 * ButtonHorizontalPadding;
        var template = bundle is StoreButtonSeasonPassData ? seasonPassPrefab : bundleLargePrefab;
        Container.ChildLayout = new GridLayout(1) { CellSize = new(Width, template.GetSize(new(Width, 0), bundle).Y), Options = new(spacing, padding) };
        Container.Push(bundle, template);
    }

    Layout? GetStoreButtonPrefab(string context)
    {
        var (wanted, template) = context switch
        {
            "DailyRewardContext" => (1, Configs.LoginRewards.UseGiftingTree ? loginRewardPrefab : dailyRewardPrefab),
            "BundlesContext" or "NewUserContext" or "CampaignManagerContext" or "TestContext" => (1, bundleLargePrefab),
            "SeedPackBoxContext" => (1, Configs.Nurture.NurtureVersion3 && NUFManager.IsOver ? storeButtonSeedPackBox : null),
            // From version 3 of the nursery on, boosts are sold in the nursery instead.
            "BoostsContext" => (2, Configs.Nurture.NurtureVersion3 || GlobalData.Level < Configs.Nurture.MinLevelToEarnWater ? null : boostPrefab),
            "CoinsContext" or "DiamondsContext" => (3, currencyPrefab),
            AdsContext => (2, adsPrefab),
            _ => (0, null),
        };
        return CheckColumns(wanted, template, context);
    }

    /// Returns null for buttons that have nothing to offer at the moment.
    Layout? GetButtonLayout(string name)
    {
        var (wanted, template) = name switch
        {
            "StoreButtonInviteReward" => (1, HasInviteReward ? storeButtonInviteReward : null),
            "StoreButtonEndlessOffer" => (columns, EndlessOffers.Count > 0 ? storeButtonEndlessOffer : null),
            "StoreButtonNotifications" => (1, StoreButtonNotifications.ShouldShow ? storeButtonNotifications : null),
            _ => (0, null),
        };
        return CheckColumns(wanted, template, name);
    }

    protected static List<EndlessOfferData> EndlessOffers => EndlessOfferBannersContainerLayout.Visible;

    static bool HasInviteReward =>
        Configs.Achievements.ShowInviteAchievementInStore is { Enabled: true, LevelThreshold: var level }
            && GlobalData.Level >= level && Engine.Get<AchievementsManager>()?.InviteAchievement is not null;

    Layout? CheckColumns(int wanted, Layout? template, string name)
    {
        if (wanted == columns) return template;
        Log.LogError($"No store button is made for {name} in {columns} columns.", Log.Channel.Release);
        return null;
    }

    // ---- tabs ----

    protected float GetScrollTabTargetPosition(int tab) =>
        SelectorTabs.Values.ElementAtOrDefault(tab) is var entry && Container.IsValidIndex(entry) ? Container.GetRect(entry).Y : 0;
}
