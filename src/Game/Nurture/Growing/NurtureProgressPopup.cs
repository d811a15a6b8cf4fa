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

    const float ButtonFade = 0.5f, Wide = 820, Narrow = 650, BesideCan = 196;

    readonly NurtureStageGroup stageGroup = null!;
    readonly NurturePopupProgressBar progressBar = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly NurtureGrowButton growButton = null!;
    readonly CanvasGroup growButtonGroup = null!;
    readonly Rectangle growPlace = null!;
    readonly SimpleTooltip growButtonTooltip = null!;

    NurturePopupData? shown, animated;
    bool hasPlayedAnythingYet, isPouring;

    /// The player lacked the diamonds for it.
    Transaction? missedCan;

    public readonly CurrencyBadge CurrencyBadge = null!;
    public readonly NurtureWateringCanButton WateringCanButton = null!;

    NurtureProgressPopupAnimation PopupAnim => Get<NurtureProgressPopupAnimation>()!;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static LineItem Water => Inventory?.GetLineItem(Table.Currency, Currency.Water) ?? default;
    static NurtureVideoController? Film => EffectsLayerController.Controller?.NurtureVideoController;

    NurtureData? Plant => shown?.NurtureData;
    /// Nothing is left to do for it, even while it is still seen to grow.
    bool IsFullyGrown => Plant is { IsOnLastStage: true };

    public override void OnCreate()
    {
        pendingBlocker.Clear();
        Manager?.SuppressNextGrowVideo = false;
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, OnOOCPopupClosed);
        foreach (var change in (UIEvent[])[UIEvent.NurtureProgressVideoStarted, UIEvent.NurtureProgressVideoLooping, UIEvent.NurtureProgressVideoEnded])
            this.Listen(change, OnVideoStateChanged);
        this.Listen(GameEvent.OnInventoryChanged, OnInventoryChanged, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not NurturePopupData { NurtureData: { } plant } given) return;
        shown = given;
        RefreshAllButtonsVisibility(animated: false, forceHideAll: true);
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
        if (shown != animated) PopupAnim.Animate();
        animated = shown;
        if (!shown!.GrowthAnimationPending) ShowWhatIsMissing();
        if (!(CanvasManager.Top == Object && WateringCanButton.CanvasGroup.Alpha > 0)) WateringCanButton.Reset();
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
        RefreshAllButtonsVisibility(animated: true, forceHideAll: false);
    }

    void RefreshAllButtonsVisibility(bool animated, bool forceHideAll)
    {
        RefreshButtonVisibility(growButtonGroup, forceHideAll || !hasPlayedAnythingYet || IsFullyGrown || !CanGrow(), animated);
        bool hidesCan = forceHideAll || !ShouldShowWateringCan();
        WateringCanButton.Button.Interactable = !hidesCan;
        RefreshButtonVisibility(WateringCanButton.CanvasGroup, hidesCan, animated, hidesCan ? WateringCanButton.Reset : null);
        growPlace.OffsetMin = growPlace.OffsetMin with { X = ShouldShowWateringCan() ? BesideCan : -growPlace.OffsetMax.X };
        if (!forceHideAll) ShowWhatIsMissing();
    }

    /// For as long as it lacks water, in the place of the button. While it is seen to grow, that can wait.
    void ShowWhatIsMissing()
    {
        bool isThirsty = !IsFullyGrown && !CanGrow() && Film is not { IsPlayingGrowVideo: true };
        if (isThirsty == growButtonTooltip.IsVisible) return;
        CurrencyBadge.SetData(Water);
        growButtonTooltip.SetLabel(StringConstants.Nurture.PlayChallengesToGetWater);
        if (isThirsty) growButtonTooltip.Show();
        else growButtonTooltip.Hide();
    }

    /// Water may come while the player looks on. That of a can is poured first.
    void OnInventoryChanged()
    {
        if (Plant is not { } plant || isPouring || !growButtonTooltip.IsVisible) return;
        SetButtons(plant);
        RefreshAllButtonsVisibility(animated: true, forceHideAll: false);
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
        if (!CanGrow()) return;
        if (Plant is { IsUsingWateringCan: false } plant) PopupAnim.Water(NurtureUtils.GetGrowCost(plant));
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Plant);
        RefreshButtonVisibility(growButtonGroup, shouldHide: false, animated: true);
        ShowWhatIsMissing();
    }

    /// Whoever touches the plant learns what it waits for.
    public void OnVideoTapped()
    {
        growButtonTooltip.HideImmediate();
        ShowWhatIsMissing();
    }

    // ---- the watering can ----

    public void OnWateringCanTapped()
    {
        if (Plant is not { } plant) return;
        WateringCanButton.CloseTooltip();
        var price = new LineItem(Table.Currency, Currency.Diamonds, WateringCanButton.Price);
        // Nothing is poured into a full barrel, and its water is enough for every stage.
        if (LineItemUtils.GetCurrencyItemIsMaxOut(Water)) OnGrowTapped();
        else if (HasCan || Inventory?.Has(price) == true) UseCan(plant);
        else OfferDiamonds(plant, price);
    }

    void UseCan(NurtureData plant)
    {
        WateringCanButton.Button.Interactable = false;
        _ = StayForLastStage(PourAndGrow(plant));
        EventManager.Invoke(AudioEvent.OnWateringCanUsed, plant);
    }

    static bool HasCan => Inventory?.Has(new LineItem(Table.Currency, Currency.WateringCan, 1)) == true;

    void OfferDiamonds(NurtureData plant, LineItem price)
    {
        var purchase = new Transaction
        {
            Costs = [price],
            Rewards = [new(Table.Currency, Currency.WateringCan, 1)],
            ServerValidation = transaction => Buy(plant, transaction),
        };
        purchase.OnClientError += TransactionUtilities.HandleClientError;
        purchase.ClientValidation += TransactionUtilities.CheckResources;
        purchase.OnSuccessTransaction += _ => { if (Plant == plant) SetButtons(plant); };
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
        if (can is { Success: true } && Plant is { } plant) UseCan(plant);
    }

    /// Nobody should leave by mistake just before the plant is grown.
    Task StayForLastStage(Task watering) =>
        Plant is { NextStageIsLastStage: true } && CouldGrowWithWateringCan() && CanvasManager.Instance is { } canvas
            ? canvas.BlockInputWhile(watering)
            : watering;

    /// Once the can is empty the server is told, and the plant grows if that was enough, even when the player has left it by then.
    /// Whoever has no can buys this one.
    async Task PourAndGrow(NurtureData plant)
    {
        bool grows = false;
        isPouring = true;
        try
        {
            await PopupAnim.AnimateWateringCanAndDroplets();
            if (!this.Exists() || Manager is not { } manager) return;
            RefreshButtonVisibility(WateringCanButton.CanvasGroup, shouldHide: true, animated: true);
            // The player's own water may have finished it meanwhile.
            await manager.UntilFree();
            if (manager.CompletedDict.ContainsKey(plant.Guid)) return;
            bool hadCan = HasCan;
            if (!hadCan) await manager.TryBuyWateringCan(plant.Guid);
            if (HasCan) await manager.TryConsumeWateringCan(plant.Guid, Pour);
            if (!grows && Plant == plant) OfferMore(plant);
            if (AnalyticsUtils.GetUIAnalyticsData(Object) is { } record)
                EventManager.Invoke(AnalyticsEvent.TrackUI, record with { ScreenContent = hadCan ? "existing_balance" : "new_watering_can" });
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally
        {
            isPouring = false;
            // What grows the next time is another matter.
            if (!grows) Manager?.SuppressNextGrowVideo = false;
        }

        void Pour() => grows = WateringCanCallbacks(plant);
    }

    /// The plant still lacks water.
    void OfferMore(NurtureData plant)
    {
        SetButtons(plant);
        WateringCanButton.Reset();
        RefreshAllButtonsVisibility(animated: true, forceHideAll: false);
    }

    /// Whether the plant grows.
    bool WateringCanCallbacks(NurtureData plant)
    {
        bool grows = NurtureUtils.CanGrow(plant.Guid);
        plant.IsUsingWateringCan = true;
        if (Plant == plant)
        {
            OnGrowTapped();
            CurrencyBadge.SetData(Water);
            WateringCanButton.Refresh();
        }
        else if (grows) EventManager.Invoke(GameEvent.OnNurtureProgressPressed, plant);
        return grows;
    }

    // ---- leaving ----

    /// Water that is still on its way is poured all the same.
    public override void OnClosePressed()
    {
        if (PopupAnim.IsWatering)
        {
            Manager?.SuppressNextGrowVideo = true;
            PopupAnim.StopWatering();
        }
        base.OnClosePressed();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(NUFEvent.OnNurtureProgressPopupClosed);
        EventManager.Invoke(UIEvent.OnNurtureProgressPopupClosed, Object);
        EventManager.Invoke(AudioEvent.OnNurtureGrowClosed);
    }

    /// A plant that has just finished leads on by itself.
    public override bool OnBackPressed() => Plant is { IsCompleted: true };
}
