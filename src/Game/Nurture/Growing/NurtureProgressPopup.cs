using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A plant on its window sill: it is watered, and grows before the player's eyes.
public class NurtureProgressPopup : Panel
{
    public sealed class NurturePopupData
    {
        public NurtureData? NurtureData { get; set; }
        public NurtureCollectionData? CollectionData { get; set; }

        /// The plant has just reached a stage, and the player wants to see how.
        public bool GrowthAnimationPending { get; set; }

        /// The garden item has never been won before.
        public bool IsNew { get; set; }
    }

    const float ButtonFade = 0.5f, Wide = 820, Narrow = 650, BesideCan = 196, AboveButton = 116, CanEdge = 36, CanSlides = 0.35f;

    readonly NurtureStageGroup stageGroup = null!;
    readonly NurturePopupProgressBar progressBar = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly NurtureGrowButton growButton = null!;
    readonly CanvasGroup growButtonGroup = null!;
    readonly Rectangle growPlace = null!, canPlace = null!;

    /// In the place of the button, which isn't there without water, or above it.
    readonly SimpleTooltip growButtonTooltip = null!;

    NurturePopupData? shown, animated;

    /// From the can's place beside the button, which is 0, to the middle.
    float canShift;

    /// Since the plant was shown. Until then there is nothing to tap.
    bool hasPlayedAnythingYet;

    /// From the tap until the plant has grown, or hasn't. Another one meanwhile changes nothing.
    Task growing = Task.CompletedTask;

    /// Water and cans, as the buttons tell of them. Whatever else comes doesn't disturb who reads there.
    (long, int) offered;

    /// The player lacked the diamonds for it.
    Transaction? missedCan;

    public readonly CurrencyBadge CurrencyBadge = null!;
    public readonly NurtureWateringCanButton WateringCanButton = null!;

    NurtureProgressPopupAnimation PopupAnim => Get<NurtureProgressPopupAnimation>()!;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static LineItem Water => Inventory?.GetLineItem(Table.Currency, Currency.Water) ?? default;
    static (long, int) Stock => (Water.c, Inventory?.GetCount(Table.Currency, Currency.WateringCan) ?? 0);
    static NurtureVideoController? Film => EffectsLayerController.Controller?.NurtureVideoController;

    NurtureData? Plant => shown?.NurtureData;

    /// Nothing is left to do for it, even while it is still seen to grow.
    bool IsFullyGrown => Plant is { IsOnLastStage: true };

    public override void OnCreate()
    {
        pendingBlocker.Clear();
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, OnOOCPopupClosed);
        foreach (var change in (UIEvent[])[UIEvent.NurtureProgressVideoStarted, UIEvent.NurtureProgressVideoLooping, UIEvent.NurtureProgressVideoEnded])
            this.Listen(change, OnVideoStateChanged);
        this.Listen(GameEvent.OnInventoryChanged, () => { if (growing.IsCompleted && offered != Stock) OfferMore(); }, whileEnabled: true);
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

    /// The plant's card waits for its turn, and its pictures are there by then.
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
        Rectangle.Width = CanvasManager.Instance is { IsTablet: true } ? Wide : Narrow;
        // A window that changes its size is no reason to see it grow again.
        if (shown == animated) return;
        PopupAnim.Animate();
        animated = shown;
        if (shown is { GrowthAnimationPending: false }) TellWhatIsMissing();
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

    /// With what a single can holds.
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
        growPlace.OffsetMin = growPlace.OffsetMin with { X = ShouldShowWateringCan() ? BesideCan : -growPlace.OffsetMax.X };
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (growing.IsCompleted) PlaceCan();
    }

    /// With neither a button nor words beside it, it stands in the middle.
    void PlaceCan()
    {
        bool isAlone = !CanGrow() && !growButtonTooltip.IsVisible;
        float step = WateringCanButton.CanvasGroup.Alpha > 0 ? Loop.Delta / CanSlides : 1;
        canShift = Math.Clamp(canShift + (isAlone ? step : -step), 0, 1);
        float beside = CanEdge + (canPlace.Width - Rectangle.Width) / 2;
        canPlace.AnchoredPosition = canPlace.AnchoredPosition with { X = beside * (1 - (float)Ease.InOutQuad.At(canShift)) };
    }

    void TellWhatIsMissing()
    {
        if (!IsFullyGrown && !CanGrow()) ShowPlayMoreChallengesMessage();
    }

    void ShowPlayMoreChallengesMessage()
    {
        growButtonTooltip.SetLabel(StringConstants.Nurture.PlayChallengesToGetWater);
        growButtonTooltip.Rectangle.AnchoredPosition = new(0, CanGrow() ? AboveButton : 0);
        growButtonTooltip.UpdatePositions();
        growButtonTooltip.HideImmediate();
        growButtonTooltip.ShowHide();
    }

    /// What the plant can be given now. Water may come or go while the player looks on.
    void OfferMore()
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
            group.FadeTo(shouldHide ? 0 : 1, ButtonFade).Then(onComplete);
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
        if (withCan) await Pour(buysCan);
        else PopupAnim.Water(NurtureUtils.GetGrowCost(plant));
        if (Manager is not { } manager) return;
        bool hasGrown = await pendingBlocker.While(manager.Grow(plant, withCan, buysCan));
        // The player may have left, or even come back.
        if (CanvasManager.Instance?.GetOpenPopupOfType<NurtureProgressPopup>() is not { } open) manager.TellOfLateGrowth();
        else if (open.Plant?.Guid != plant.Guid) return;
        else if (hasGrown) manager.ShowGrowth(plant.Guid);
        else
        {
            open.OfferMore();
            open.TellWhatIsMissing();
            // The purse has held less than it said.
            if (buysCan && !HasCan && CansUsedFor(plant) == cansBefore && Inventory?.Has(open.CanPrice) == false) open.OfferDiamonds(plant);
        }
    }

    static int CansUsedFor(NurtureData plant) => Manager?.GetNurtureData(plant.GrowingGuid)?.ProgressData?.WateringCansUsed ?? 0;

    /// Whoever touches the plant learns where its water comes from.
    public void OnVideoTapped()
    {
        if (Plant is { IsCompleted: false } && Film is not { IsPlayingGrowVideo: true }) ShowPlayMoreChallengesMessage();
    }

    // ---- the watering can ----

    public void OnWateringCanTapped()
    {
        if (Plant is not { } plant || !growing.IsCompleted) return;
        WateringCanButton.CloseTooltip();
        // Nothing is poured into a full barrel, and its water is enough for every stage.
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
        // Nobody should leave by mistake just before the plant is grown.
        if (plant.NextStageIsLastStage && CouldGrowWithWateringCan()) _ = CanvasManager.Instance?.BlockInputWhile(growing);
    }

    async Task Pour(bool buysCan)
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
        missedCan = purchase;
        Engine.Get<StoreManager>()?.ShowOutOfCurrencyPopup(new(purchase));
    }

    static async Task Buy(NurtureData plant, Transaction transaction)
    {
        var answer = await NurtureServices.TryBuyWateringCan(plant.GrowingGuid ?? "");
        if (!answer.IsSuccess) UserManager.HandleRefusal(answer.Error);
        Inventory?.ApplyTransaction(answer.Data?.Inventory, raiseEvent: true, saveFlags: true);
        transaction.ServerResult = TransactionCreator.CreateResponseServerResult(answer);
    }

    /// A can that was bought there is poured. One that comes later is the player's to use.
    void OnOOCPopupClosed()
    {
        var can = missedCan;
        missedCan = null;
        if (can is { Success: true }) OnWateringCanTapped();
    }

    // ---- leaving ----

    /// Water that is still on its way is poured at once: a sprout that it brings is told of as the popup goes.
    public override void OnClosePressed()
    {
        PopupAnim.StopWatering();
        base.OnClosePressed();
        // The card of a plant that is grown comes once nothing else is open.
        if (Plant is { IsCompleted: true }) CanvasManager.Instance?.TopPopup?.Get<NurtureCollectionPopup>()?.OnClosePressed();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(NUFEvent.OnNurtureProgressPopupClosed);
        EventManager.Invoke(UIEvent.OnNurtureProgressPopupClosed, Object);
        EventManager.Invoke(AudioEvent.OnNurtureGrowClosed);
    }

    /// A plant that has just finished leads on to its card by itself.
    public override bool OnBackPressed() => Configs.Nurture.CollectionEnabled && Plant is { IsCompleted: true };
}
