using Tollmere.Econ;

namespace Hollyrest;

/// Header button with the player's coins and diamonds. Spent amounts disappear at once; earned ones count when their animation has reached the button.
public class CurrencyButton : Layout, ICurrencyCounts, IHeaderElement
{
    readonly Label coinNumber = null!, diamondNumber = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly ContentRaiser purse = null!;
    readonly StoreBadge? storeBadge;

    /// Backgrounds of the two amounts. They have a shadow only while the button can be pressed.
    readonly List<Box> grounds = [];
    IReadOnlyList<Shadow> shadows = [];
    Color groundColor = Color.White;
    bool isButton;

    public readonly CurrencyButtonAnimation CurrencyButtonAnimation = null!;

    /// Displayed amount, which lags behind the inventory during animations.
    public long CoinCount { get; set { field = value; SetDirty(); } }
    /// <inheritdoc cref="CoinCount"/>
    public long DiamondCount { get; set { field = value; SetDirty(); } }

    public override void OnCreate()
    {
        pressHandler.OnPressed = OnCurrencyPressed;
        shadows = grounds[0].Shadows;
        this.Listen(GameEvent.OnInventoryChanged, () => Count(upwards: false), whileEnabled: true);
        this.Listen(GameEvent.SyncWithInventory, () => Count(upwards: true), whileEnabled: true);
        // Not whileEnabled: the player may leave the screen before the purchase has finished.
        foreach (var e in new[] { UIEvent.OnStoreTransactionPending, UIEvent.OnDisableWalletInput }) this.Listen(e, () => pressHandler.SetInteraction(false));
        foreach (var e in new[] { UIEvent.OnStoreTransactionFinished, UIEvent.OnEnableWalletInput }) this.Listen(e, () => pressHandler.SetInteraction(true));
    }

    /// Opens the store, or closes it if it is open. A popup on top of the store is closed first.
    static void OnCurrencyPressed()
    {
        if (CanvasManager.Top?.Get<StoreDynamicPanel>() is not null) EventManager.Invoke(UIEvent.OnCurrencyButtonPressed);
        else if (CanvasManager.Instance?.GetOpenPopupOfType<StorePopup>() is not null) CanvasManager.Top?.Get<Panel>()?.OnClosePressed();
        else Engine.Get<StoreManager>()?.ShowStorePopup();
    }

    public override void OnEnable() => SyncWithInventory();

    public bool IsRaised => purse.IsRaised;

    /// Lifts the button above popups while at least one source asks for it. Each source has to call this again with false.
    public void Raise(object source, bool raise) => purse.RaiseOverPopup(source, raise);

    /// Shows a number on the store badge; 0 hides the badge.
    public void SetBadge(int counter) => storeBadge?.Show(counter > 0 ? counter : -1);

    public void SyncWithInventory()
    {
        UpdateCoins();
        UpdateDiamonds();
    }

    public void UpdateCoins() => CoinCount = GetLandedBalance(Currency.Coins);
    public void UpdateDiamonds() => DiamondCount = GetLandedBalance(Currency.Diamonds);

    /// The player's balance without the rewards of new levels that haven't been announced yet.
    public static long GetAnnouncedBalance(int currency) =>
        (GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currency) ?? 0) - (Engine.Get<UserLevelManager>()?.GetUnannouncedAmount(currency) ?? 0);

    /// The announced balance without the amounts that are still flying in.
    static long GetLandedBalance(int currency) =>
        Math.Max(0, GetAnnouncedBalance(currency) - (FlyUpAnimationController.Controller?.GetCurrencyAnimatingAmount(new(Table.Currency, currency, 0)) ?? 0));

    public override void OnUpdate()
    {
        // The tutorial may have enabled or disabled the store.
        IsDirty |= isButton == NUFManager.IsPremiumStoreDisabled;
        base.OnUpdate();
    }

    public override void Refresh()
    {
        base.Refresh();
        (coinNumber.Text, diamondNumber.Text) = (TextFormat.CurrencyFormat(CoinCount), TextFormat.CurrencyFormat(DiamondCount));
        isButton = !NUFManager.IsPremiumStoreDisabled;
        foreach (var ground in grounds)
            (ground.Color, ground.Shadows) = (groundColor with { A = groundColor.A * (isButton ? 1 : 0.8f) }, isButton ? shadows : []);
    }

    public void SetStyle(HeaderSettings.Styles style)
    {
        (groundColor, coinNumber.Color) = HeaderSettings.GetColors(style);
        diamondNumber.Color = coinNumber.Color;
        foreach (var ground in grounds) HeaderSettings.SetGround(ground, style);
        SetDirty();
    }

    void Count(bool upwards)
    {
        if (IsDue(GetLandedBalance(Currency.Coins) - CurrencyButtonAnimation.FinalCoinCount) is { } coins)
            CurrencyButtonAnimation.CoinNumberSequence(coins);
        if (IsDue(GetLandedBalance(Currency.Diamonds) - CurrencyButtonAnimation.FinalDiamondCount) is { } diamonds)
            CurrencyButtonAnimation.DiamondNumberSequence(diamonds);

        long? IsDue(long change) => change < 0 || (upwards && change > 0) ? change : null;
    }
}
