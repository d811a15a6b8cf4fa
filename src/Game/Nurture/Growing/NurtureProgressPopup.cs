using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a growing plant, which the player waters here, and the animation of each new stage.
public class NurtureProgressPopup : Panel
{
    public sealed class NurturePopupData
    {
        public NurtureData? NurtureData { get; set; }
        public NurtureCollectionData? CollectionData { get; set; }

        /// Whether to play the animation of the stage that the plant has just reached.
        public bool GrowthAnimationPending { get; set; }

        /// The garden item has never been won before.
        public bool IsNew { get; set; }
    }

    const float ButtonFadeSeconds = 0.5f, TabletWidth = 820, PhoneWidth = 650, OffsetXBesideCan = 196,
        TooltipOffsetY = 116, WateringCanMargin = 36, WateringCanSlideSeconds = 0.35f;

    readonly NurtureStageGroup stageGroup = null!;
    readonly NurturePopupProgressBar progressBar = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly NurtureGrowButton growButton = null!;
    readonly CanvasGroup growButtonGroup = null!;
    readonly Rectangle growPlace = null!, wateringCanPlace = null!;

    /// Tooltip that says how to get water: in the place of the grow button while that is hidden, otherwise above it.
    readonly SimpleTooltip growButtonTooltip = null!;

    NurturePopupData? shown, animated;

    /// Position of the watering can, from 0 beside the button to 1 in the middle.
    float wateringCanShift;

    /// Whether an animation has started since the plant was shown. The buttons are hidden until then.
    bool hasPlayedAnythingYet;

    /// The pending growth, from the tap to the response. Further taps are ignored meanwhile.
    Task growing = Task.CompletedTask;

    /// Water and watering cans that the buttons were set up for. Other changes of the inventory don't reset the buttons and tooltips.
    (long, int) offered;

    /// Purchase of a watering can for which the player lacked the diamonds.
    Transaction? pendingCanPurchase;

    public readonly CurrencyBadge CurrencyBadge = null!;
    public readonly NurtureWateringCanButton WateringCanButton = null!;

    NurtureProgressPopupAnimation PopupAnim => Get<NurtureProgressPopupAnimation>()!;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static LineItem Water => Inventory?.GetLineItem(Table.Currency, Currency.Water) ?? default;
    static (long, int) Stock => (Water.c, Inventory?.GetCount(Table.Currency, Currency.WateringCan) ?? 0);
    static NurtureVideoController? VideoController => EffectsLayerController.Controller?.NurtureVideoController;

    NurtureData? Plant => shown?.NurtureData;

    /// Whether the last stage is reached. This is so as soon as the server has responded, before the animation has ended.
    bool IsFullyGrown => Plant is { IsOnLastStage: true };

    public override void OnCreate()
    {
        pendingBlocker.Clear();
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, OnOOCPopupClosed);
        foreach (var change in (UIEvent[])[UIEvent.NurtureProgressVideoStarted, UIEvent.NurtureProgressVideoLooping, UIEvent.NurtureProgressVideoEnded])
            this.Listen(change, OnVideoStateChanged);
        this.Listen(GameEvent.OnInventoryChanged, () => { if (growing.IsCompleted && offered != Stock) RefreshButtons(); }, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not NurturePopupData { NurtureData: { } plant } given) return;
        shown = given;
        hasPlayedAnythingYet = false;
        RefreshAllButtonsVisibility(animated: false);
        stageGroup.SetData(plant);
        progressBar.SetData(given);
        PopupAnim.SetData(new NurtureProgressPopupAnimationData().Set(given));
        SetButtons(plant);
        if (plant.IsCompleted) PrepareCard(given, plant);
        EventManager.Invoke(AnalyticsEvent.OnShowNurturingPopup);
        if (given.GrowthAnimationPending) EventManager.Invoke(AudioEvent.OnNurtureGrowLoaded, plant);
    }

    void SetButtons(NurtureData plant)
    {
        offered = Stock;
        growButton.SetData(new NurtureGrowButton.Data { LookEnabled = CanGrow, OnPressed = OnGrowTapped });
        growButton.SetCostOf(plant);
        CurrencyBadge.SetData(Water);
        WateringCanButton.SetData(new NurtureWateringCanButton.Data { LookEnabled = ShouldShowWateringCan, OnPressed = OnWateringCanTapped });
    }

    /// Queues the popup with the completed plant's card, and preloads the images of its sprout.
    static void PrepareCard(NurturePopupData given, NurtureData plant)
    {
        if (Configs.Nurture.CollectionEnabled) OnIsCompleted(given);
        string sprout = NurtureUtils.GetSproutImageAddress(plant.Id);
        foreach (string size in (string[])["", "256"]) Engine.Get<AssetManager>()?.GetImageAsset(sprout, [size]);
    }

    static void OnIsCompleted(NurturePopupData given)
    {
        var card = new NurtureCardUnlockPopup.Data
        {
            Animating = true,
            CollectionData = given.CollectionData,
            NurtureData = given.NurtureData!,
            IsNewUnlock = given.IsNew,
        };
        if (CanvasManager.Instance is not { } canvas) return;
        if (Configs.Nurture.NurtureVersion3)
            canvas.QueuePopup<NurtureCollectionPopup>(given.CollectionData, _ => canvas.OpenPopup<NurtureCardUnlockPopup>(card));
        else canvas.QueuePopup<NurtureCardUnlockPopup>(card);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Plant is null) return;
        stageGroup.Refresh();
        progressBar.Refresh();
        Rectangle.Width = CanvasManager.Instance is { IsTablet: true } ? TabletWidth : PhoneWidth;
        // Refresh also runs when the window is resized, which must not restart the animation.
        if (shown == animated) return;
        PopupAnim.Animate();
        animated = shown;
        if (shown is { GrowthAnimationPending: false }) ShowMissingWaterMessage();
    }

    public override void Clear()
    {
        base.Clear();
        (shown, animated) = (null, null);
        progressBar.Clear();
        stageGroup.Clear();
    }

    // ---- which buttons there are ----

    public bool CanGrow() => Plant is { } plant && NurtureUtils.CanGrow(plant.Guid);

    public bool CouldGrowWithWateringCan() => Plant is { } plant && NurtureUtils.GetGrowCost(plant) <= Water.c + Configs.Nurture.WateringCanWater;

    public bool ShouldShowWateringCan() => Manager is { CompletedCount: > 0 } && Configs.Nurture.NurtureVersion3
        && !IsFullyGrown && !NUFManager.IsActive("NUFNurtureSecondary")
        && Plant?.ProgressData?.WateringCansUsed < Configs.Nurture.MaxWateringCansPerPlant;

    void OnVideoStateChanged()
    {
        hasPlayedAnythingYet = true;
        RefreshAllButtonsVisibility(animated: true);
    }

    void RefreshAllButtonsVisibility(bool animated)
    {
        RefreshButtonVisibility(growButtonGroup, !hasPlayedAnythingYet || IsFullyGrown || !CanGrow(), animated);
        bool hidesCan = !hasPlayedAnythingYet || !ShouldShowWateringCan();
        WateringCanButton.Button.Interactable = !hidesCan;
        RefreshButtonVisibility(WateringCanButton.CanvasGroup, hidesCan, animated, hidesCan ? WateringCanButton.Reset : null);
        growPlace.OffsetMin = growPlace.OffsetMin with { X = ShouldShowWateringCan() ? OffsetXBesideCan : -growPlace.OffsetMax.X };
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (growing.IsCompleted) PlaceCan();
    }

    /// Slides the watering can to the middle while neither the grow button nor its tooltip is shown.
    void PlaceCan()
    {
        bool isAlone = !CanGrow() && !growButtonTooltip.IsVisible;
        float step = WateringCanButton.CanvasGroup.Alpha > 0 ? Loop.Delta / WateringCanSlideSeconds : 1;
        wateringCanShift = Math.Clamp(wateringCanShift + (isAlone ? step : -step), 0, 1);
        float beside = WateringCanMargin + (wateringCanPlace.Width - Rectangle.Width) / 2;
        wateringCanPlace.AnchoredPosition = wateringCanPlace.AnchoredPosition with { X = beside * (1 - (float)Ease.InOutQuad.At(wateringCanShift)) };
    }

    void ShowMissingWaterMessage()
    {
        if (!IsFullyGrown && !CanGrow()) ShowPlayMoreChallengesMessage();
    }

    void ShowPlayMoreChallengesMessage()
    {
        growButtonTooltip.SetLabel(StringConstants.Nurture.PlayChallengesToGetWater);
        growButtonTooltip.Rectangle.AnchoredPosition = new(0, CanGrow() ? TooltipOffsetY : 0);
        growButtonTooltip.UpdatePositions();
        growButtonTooltip.HideImmediate();
        growButtonTooltip.ShowHide();
    }

    /// Sets up the buttons again after the water or the watering cans have changed while the popup is open.
    void RefreshButtons()
    {
        if (Plant is not { } plant) return;
        SetButtons(plant);
        WateringCanButton.Reset();
        RefreshAllButtonsVisibility(animated: true);
        if (CanGrow()) growButtonTooltip.HideImmediate();
    }

    static void RefreshButtonVisibility(CanvasGroup group, bool shouldHide, bool animated, Action? onComplete = null)
    {
        group.Interactable = group.BlocksPointer = !shouldHide;
        if (animated)
        {
            group.FadeTo(shouldHide ? 0 : 1, ButtonFadeSeconds).Then(onComplete);
            return;
        }
        group.Alpha = shouldHide ? 0 : 1;
        onComplete?.Invoke();
    }

    // ---- growing ----

    public void OnGrowTapped()
    {
        if (Plant is { } plant && CanGrow() && growing.IsCompleted) growing = Grow(plant, withCan: false);
    }

    async Task Grow(NurtureData plant, bool withCan)
    {
        bool buysCan = withCan && !HasCan;
        int cansBefore = CansUsedFor(plant);
        if (withCan) await AnimatePouring(buysCan);
        else PopupAnim.Water(NurtureUtils.GetGrowCost(plant));
        if (Manager is not { } manager) return;
        bool hasGrown = await pendingBlocker.While(manager.Grow(plant, withCan, buysCan));
        // Race: the popup may have been closed during the request, or opened again for another plant.
        if (CanvasManager.Instance?.GetOpenPopupOfType<NurtureProgressPopup>() is not { } open) manager.HandleLateGrowth();
        else if (open.Plant?.Guid != plant.Guid) return;
        else if (hasGrown) manager.ShowGrowth(plant.Guid);
        else
        {
            open.RefreshButtons();
            open.ShowMissingWaterMessage();
            // The can wasn't bought, because the real balance turned out to be lower than the one shown.
            if (buysCan && !HasCan && CansUsedFor(plant) == cansBefore && Inventory?.Has(open.CanPrice) == false) open.OfferDiamonds(plant);
        }
    }

    static int CansUsedFor(NurtureData plant) => Manager?.GetNurtureData(plant.GrowingGuid)?.ProgressData?.WateringCansUsed ?? 0;

    public void OnVideoTapped()
    {
        if (Plant is { IsCompleted: false } && VideoController is not { IsPlayingGrowVideo: true }) ShowPlayMoreChallengesMessage();
    }

    // ---- the watering can ----

    public void OnWateringCanTapped()
    {
        if (Plant is not { } plant || !growing.IsCompleted) return;
        WateringCanButton.CloseTooltip();
        // The server adds no water to a full balance. That is enough for any stage, so the plant grows without the can.
        if (LineItemUtils.GetCurrencyItemIsMaxOut(Water)) OnGrowTapped();
        else if (HasCan || Inventory?.Has(CanPrice) == true) UseCan(plant);
        else OfferDiamonds(plant);
    }

    LineItem CanPrice => new(Table.Currency, Currency.Diamonds, WateringCanButton.Price);
    static bool HasCan => Inventory?.Has(new LineItem(Table.Currency, Currency.WateringCan, 1)) == true;

    void UseCan(NurtureData plant)
    {
        EventManager.Invoke(AudioEvent.OnWateringCanUsed, plant);
        growing = Grow(plant, withCan: true);
        // Blocked input keeps the player from closing the popup by mistake, just before the plant is complete.
        if (plant.NextStageIsLastStage && CouldGrowWithWateringCan()) _ = CanvasManager.Instance?.BlockInputWhile(growing);
    }

    async Task AnimatePouring(bool buysCan)
    {
        await PopupAnim.AnimateWateringCanAndDroplets();
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is { } record)
            EventManager.Invoke(AnalyticsEvent.TrackUI, record with { ScreenContent = buysCan ? "new_watering_can" : "existing_balance" });
    }

    void OfferDiamonds(NurtureData plant)
    {
        var purchase = new Transaction
        {
            Costs = [CanPrice],
            Rewards = [new(Table.Currency, Currency.WateringCan, 1)],
            ServerValidation = transaction => Buy(plant, transaction),
        };
        purchase.OnClientError += TransactionUtilities.HandleClientError;
        purchase.ClientValidation += TransactionUtilities.CheckResources;
        pendingCanPurchase = purchase;
        Engine.Get<StoreManager>()?.ShowOutOfCurrencyPopup(new(purchase));
    }

    static async Task Buy(NurtureData plant, Transaction transaction)
    {
        var answer = await NurtureServices.TryBuyWateringCan(plant.GrowingGuid ?? "");
        if (!answer.IsSuccess) UserManager.HandleRefusal(answer.Error);
        Inventory?.ApplyTransaction(answer.Data?.Inventory, raiseEvent: true, saveFlags: true);
        transaction.ServerResult = TransactionCreator.CreateResponseServerResult(answer);
    }

    /// Uses the watering can that was bought in the popup for missing currency. One that arrives after that popup was closed stays in the inventory.
    void OnOOCPopupClosed()
    {
        var can = pendingCanPurchase;
        pendingCanPurchase = null;
        if (can is { Success: true }) OnWateringCanTapped();
    }

    // ---- leaving ----

    /// Skips the watering animation: the plant grows at once, and a sprout found that way is announced when the popup has closed.
    public override void OnClosePressed()
    {
        PopupAnim.StopWatering();
        base.OnClosePressed();
        // The queued card popup waits until no other popup is open, so the collection is closed, too.
        if (Plant is { IsCompleted: true }) CanvasManager.Instance?.TopPopup?.Get<NurtureCollectionPopup>()?.OnClosePressed();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(NUFEvent.OnNurtureProgressPopupClosed);
        EventManager.Invoke(UIEvent.OnNurtureProgressPopupClosed, Object);
        EventManager.Invoke(AudioEvent.OnNurtureGrowClosed);
    }

    /// The back key does nothing for a completed plant, whose popup closes by itself and leads on to its card.
    public override bool OnBackPressed() => Configs.Nurture.CollectionEnabled && Plant is { IsCompleted: true };
}
