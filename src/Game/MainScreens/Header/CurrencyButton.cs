using Tollmere.Econ;

namespace Hollyrest;

/// The player's coins and diamonds. What was spent is gone at once; what was earned counts when it has flown in.
public class CurrencyButton : Layout, ICurrencyCounts, IHeaderElement
{
    readonly Label coinNumber = null!, diamondNumber = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly ContentRaiser purse = null!;
    readonly StoreBadge? storeBadge;

    /// What the amounts lie on. Only what can be pressed rises from the screen.
    readonly List<Box> grounds = [];
    IReadOnlyList<Shadow> shadows = [];
    Color groundColor = Color.White;
    bool isButton;

    public readonly CurrencyButtonAnimation CurrencyButtonAnimation = null!;

    /// As shown, which may lag behind what the player has.
    public long CoinCount { get; set { field = value; SetDirty(); } }
    /// <inheritdoc cref="CoinCount"/>
    public long DiamondCount { get; set { field = value; SetDirty(); } }

    public override void OnCreate()
    {
        pressHandler.OnPressed = OnCurrencyPressed;
        shadows = grounds[0].Shadows;
        this.Listen(GameEvent.OnInventoryChanged, () => Count(upwards: false), whileEnabled: true);
        this.Listen(GameEvent.SyncWithInventory, () => Count(upwards: true), whileEnabled: true);
        // Also out of sight: the player may leave before a purchase has ended.
        foreach (var e in new[] { UIEvent.OnStoreTransactionPending, UIEvent.OnDisableWalletInput }) this.Listen(e, () => pressHandler.SetInteraction(false));
        foreach (var e in new[] { UIEvent.OnStoreTransactionFinished, UIEvent.OnEnableWalletInput }) this.Listen(e, () => pressHandler.SetInteraction(true));
    }

    /// Leads to the store, and from there back. What lies above the store goes first.
    static void OnCurrencyPressed()
    {
        if (CanvasManager.Top?.Get<StoreDynamicPanel>() is not null) EventManager.Invoke(UIEvent.OnCurrencyButtonPressed);
        else if (CanvasManager.Instance?.GetOpenPopupOfType<StorePopup>() is not null) CanvasManager.Top?.Get<Panel>()?.OnClosePressed();
        else Engine.Get<StoreManager>()?.ShowStorePopup();
    }

    public override void OnEnable() => SyncWithInventory();

    public bool IsRaised => purse.IsRaised;

    /// The source is whoever needs to see it above everything, and has to say when that is over.
    public void Raise(object source, bool raise) => purse.RaiseOverPopup(source, raise);

    /// None at 0.
    public void SetBadge(int counter) => storeBadge?.Show(counter > 0 ? counter : -1);

    public void SyncWithInventory()
    {
        UpdateCoins();
        UpdateDiamonds();
    }

    public void UpdateCoins() => CoinCount = Landed(Currency.Coins);
    public void UpdateDiamonds() => DiamondCount = Landed(Currency.Diamonds);

    /// What the player has, without what new levels have brought of which he hasn't read.
    public static long GetKnown(int currency) =>
        (GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currency) ?? 0) - (Engine.Get<UserLevelManager>()?.GetUnannounced(currency) ?? 0);

    /// Without what is still in the air.
    static long Landed(int currency) =>
        Math.Max(0, GetKnown(currency) - (FlyUpAnimationController.Controller?.GetCurrencyAnimatingAmount(new(Table.Currency, currency, 0)) ?? 0));

    public override void OnUpdate()
    {
        // A lesson may have begun or ended.
        IsDirty |= isButton == NUFManager.IsPremiumStoreDisabled;
        base.OnUpdate();
    }

    public override void Refresh()
    {
        base.Refresh();
        (coinNumber.Text, diamondNumber.Text) = (TextFormat.CurrencyFormat(CoinCount), TextFormat.CurrencyFormat(DiamondCount));
        isButton = !NUFManager.IsPremiumStoreDisabled;
        foreach (var ground in grounds) (ground.Color, ground.Shadows) = (groundColor with { A = groundColor.A * (isButton ? 1 : 0.8f) }, isButton ? shadows : []);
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
        if (IsDue(Landed(Currency.Coins) - CurrencyButtonAnimation.ComingCoins) is { } coins) CurrencyButtonAnimation.CoinNumberSequence(coins);
        if (IsDue(Landed(Currency.Diamonds) - CurrencyButtonAnimation.ComingDiamonds) is { } diamonds) CurrencyButtonAnimation.DiamondNumberSequence(diamonds);

        long? IsDue(long change) => change < 0 || (upwards && change > 0) ? change : null;
    }
}
