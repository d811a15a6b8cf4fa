using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Nurture;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Tile of a plant in its collection: a picture of the grown plant, a seed pack if the player has sown or owns one, or an empty slot.
public class NurtureThumbnailLayout : Layout
{
    public new sealed class Data
    {
        public NurtureCollectionData? CollectionData { get; init; }
        public required NurtureData NurtureData { get; init; }
    }

    static readonly LineItem defaultNurtureCost = new(Table.Currency, Currency.Water, 1);

    readonly ImageLoader image = null!, backgroundImage = null!;
    readonly SceneObject imageRoot = null!, emptyBackground = null!;

    /// Background of a plant with seed packs that isn't grown yet; its frame is green while the plant grows.
    readonly Box seedPackBackground = null!;

    /// The plant's picture, which is hidden while a card popup shows the plant.
    readonly SceneObject pinShadow = null!, pinImageMask = null!;

    readonly Label nameText = null!, rarityText = null!;
    readonly SceneObject growingTag = null!, completedGrowingTag = null!;
    readonly SeedPackImageLayout seedPackImageLayout = null!;
    readonly NurtureGrowButton growButton = null!;
    readonly NurtureCardCountBadge cardCountBadge = null!;
    readonly SimpleTooltip tooltip = null!, mainTooltip = null!;

    // Seed pack request to friends: the sign that offers one, and the time left of a pending one.
    readonly SceneObject plusSign = null!, currentlyRequestingBlock = null!;
    readonly Label currentlyRequestingTimer = null!;

    readonly PendingBlocker pendingBlocker = null!;
    readonly UITarget pinUITarget = null!;
    readonly NUFTarget nufTarget = null!;

    Data? data;

    public static string TargetName(int nurtureId) => $"{nameof(NurtureThumbnailLayout)}{nurtureId}";

    /// The tile of a plant; null while it isn't on the screen.
    public static NurtureThumbnailLayout? Of(NurtureData? plant) =>
        CanvasManager.Instance?.FindUITarget(TargetName(plant?.Id ?? 0))?.Object.Above<NurtureThumbnailLayout>();

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static AskForGiftStatusData? Request => Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;
    static int Water => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.Water) ?? 0;

    NurtureData? Plant => data?.NurtureData;

    /// The current planting of this plant, if any. For a plant that is grown again, `Plant` holds the progress of an earlier planting.
    NurtureData? Growing => Manager?.GetNurtureData(Plant?.GrowingGuid);

    bool IsCollectionsGrowingPlant => data?.CollectionData?.GrowingGuid is { Length: > 0 } guid && guid == Plant?.GrowingGuid;

    public override void OnCreate()
    {
        seedPackImageLayout.OnImagesLoaded = image.OnImageLoaded = () => UseBlocker(false);
        this.Listen(GameEvent.SeedPackBoxClosed, OnSeedPackBoxClosed);
        this.Listen(GameEvent.OnNurtureGiftSent, SetCardCountBadge);
        this.Listen(GameEvent.OnNurtureGiftStatusUpdated, SetDirty);
    }

    public override void SetData(object? data)
    {
        if (data is not Data given) return;
        base.SetData(data);
        this.data = given;
        pinUITarget.SetTarget(TargetName(given.NurtureData.Id));
        UseBlocker(given.NurtureData.GetSeedPackCount() > 0 || given.NurtureData.HasProgress);
    }

    public void UseBlocker(bool block)
    {
        if (block || pendingBlocker.IsBlocking) pendingBlocker.SmoothBlock(block);
    }

    void OnSeedPackBoxClosed(object? received)
    {
        if (received is IEnumerable<int> ids && ids.Contains(Plant?.Id ?? 0)) Refresh();
        else SetCardCountBadge();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Plant is not { } plant) return;
        int packs = plant.GetSeedPackCount();
        (nameText.Text, nameText.Color) = (plant.ItemData?.Name ?? plant.Name, Styles.Get<Color>(packs < 1 && !plant.IsCompleted ? "quiet" : "ink"));
        (rarityText.Text, rarityText.Color) = (plant.Rarity?.Name ?? "", plant.GetRarityColor());
        ShowPicture(plant);
        ShowRequest(plant);
        bool isGrowing = Configs.Nurture.NurtureVersion3 && IsCollectionsGrowingPlant;
        growingTag.ActiveSelf = isGrowing && !plant.IsCompleted;
        completedGrowingTag.ActiveSelf = isGrowing && plant.IsCompleted;
        seedPackImageLayout.SetActive(Configs.Nurture.NurtureVersion3 && (packs > 0 || isGrowing));
        seedPackBackground.SetActive(!plant.IsCompleted && seedPackImageLayout.Object.ActiveSelf);
        seedPackBackground.OutlineColor = isGrowing ? Styles.Get<Color>("leaf") : Color.White;
        seedPackImageLayout.SetData(plant);
        // In front of a grown plant, the seed pack is smaller and moves aside.
        (seedPackImageLayout.Object.LocalScale, float side) = plant.IsCompleted ? (new(0.55f), -66) : (Vector3.One, 0);
        seedPackImageLayout.Rectangle.AnchoredPosition = seedPackImageLayout.Rectangle.AnchoredPosition with { X = side };
        SetCardCountBadge();
        SetGrowButton(plant, packs);
        if (packs != 0) nufTarget.SetTarget("nurtureThumbnailGrowButton");
        else nufTarget.SetTarget("");
    }

    void ShowPicture(NurtureData plant)
    {
        imageRoot.ActiveSelf = plant.IsCompleted;
        emptyBackground.ActiveSelf = !plant.IsCompleted;
        if (!plant.IsCompleted) return;
        image.SetData(AssetManager.GetPath(plant.CMSData?.ThumbnailId ?? 0));
        backgroundImage.SetData(AssetManager.GetPath(data?.CollectionData?.CMSData?.PinBackgroundId ?? 0));
    }

    void ShowRequest(NurtureData plant)
    {
        bool isRequesting = Request is { IsRequesting: true } request && request.RequestedSeedPack.id == plant.Id;
        plusSign.ActiveSelf = !isRequesting && AskForGiftStatusData.CanRequestFromFriend(plant);
        // The plus sign moves aside so as not to cover a plant.
        bool isAside = plant.IsCompleted || plant.IsGrowing;
        plusSign.LocalScale = new(isAside ? 0.7f : 1);
        plusSign.Rectangle!.AnchoredPosition = isAside ? new(82, 8) : new(0, -70);
        currentlyRequestingBlock.ActiveSelf = isRequesting;
        ShowTimeLeft();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (currentlyRequestingBlock.ActiveSelf) ShowTimeLeft();
    }

    void ShowTimeLeft() => currentlyRequestingTimer.Text = Request?.TimeLeftString(includeClockIcon: true) ?? "";

    public void SetCardCountBadge()
    {
        if (Plant is not { } plant) return;
        int packs = plant.GetSeedPackCount();
        bool isNew = packs > 0 && plant is { IsCompleted: false, IsGrowing: false };
        cardCountBadge.SetData(new NurtureCardCountBadge.Data { Count = packs, IsNew = isNew, ShowNewBanner = isNew && !SeenSeedPacks.Contains(plant) });
    }

    // ---- growing ----

    void SetGrowButton(NurtureData plant, int packs)
    {
        growButton.SetActive(packs > 0 || plant.IsGrowing);
        growButton.SetLoud(plant.IsGrowing);
        if (Growing is { } growing) growButton.SetCostOf(growing);
        else growButton.SetCostText(defaultNurtureCost);
        growButton.SetData(new NurtureGrowButton.Data { LookEnabled = CanGrow, OnPressed = OnGrowTapped, ShouldBounceOnOpen = !plant.IsCompleted });
    }

    public bool CanGrow() => Plant is { } plant
        && (Growing is { } growing ? NurtureUtils.CanGrow(growing.Guid)
            : plant.GetSeedPackCount() > 0 && !NurtureUtils.IsGrowingAny() && NurtureUtils.CanStartNurture());

    public void OnGrowTapped()
    {
        if (Plant is not { } plant) return;
        EventManager.Invoke(NUFEvent.NurtureGrowTapped);
        if (CanGrow() && plant.IsGrowing) EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Growing);
        else if (!plant.IsGrowing && NurtureUtils.IsGrowingAny()) Tell(tooltip, StringConstants.Nurture.YouAreCurrentlyGrowingAPlant);
        else if (!plant.IsGrowing && NurtureUtils.CanStartNurture()) ConfirmStart(plant);
        else EventManager.Invoke(UIEvent.ShowWaterBadgeTooltip);
    }

    static void ConfirmStart(NurtureData plant) => CanvasManager.Instance?.OpenPopup<GenericConfirmationPopup>(new GenericConfirmationPopup.Data
    {
        Title = plant.IsCompleted ? StringConstants.Nurture.GrowAgain : StringConstants.Confirm,
        Details = SafeSet.Format(plant.IsCompleted ? StringConstants.Nurture.AlreadyGrowPlant : StringConstants.Nurture.UseToStartGrowing,
            "name", plant.Name) ?? "",
        OnAccept = () =>
        {
            CanvasManager.Instance?.ClearPopupStack();
            _ = Manager?.TryStartNurture(plant.Id);
        },
    });

    void Tell(SimpleTooltip bubble, string text)
    {
        bubble.SetLabel(text);
        bubble.ShowHide();
    }

    /// A tap on the tile opens the next step for the plant: its card, its growth, its planting, or a request for seeds. If there is none, a tooltip may say
    /// why.
    public void ShowNurtureCardPopup()
    {
        if (Plant is not { } plant || CanvasManager.Instance is not { } canvas) return;
        if (plant.IsCompleted)
            canvas.OpenPopup<NurtureCardViewPopup>(new NurtureCardViewPopup.Data { CollectionData = data?.CollectionData, NurtureData = plant });
        else if (plant.IsGrowing)
            canvas.OpenPopup<NurtureProgressPopup>(new NurtureProgressPopup.NurturePopupData
            {
                NurtureData = plant,
                CollectionData = Manager?.GetCollectionData(plant.CMSData?.CollectionId ?? 0),
            });
        else if (CanGrow()) OnGrowTapped();
        else if (AskForGiftStatusData.CanRequestFromFriend(plant))
        {
            TrackRequest(plant);
            canvas.OpenPopup<SeedPackRequestPopup>(plant.Id);
        }
        else ShowUnavailableReason(plant);
    }

    static void TrackRequest(NurtureData plant) => EventManager.Invoke(AnalyticsEvent.TrackUI, new UIAnalyticsData
    {
        ScreenId = $"collection_{plant.Name}", ScreenName = plant.Name, ScreenType = UIAnalyticsEnums.UIScreenType.Popup,
        ScreenCategory = "my_nursery", ScreenSubcategory = "nurture_regions", ScreenContent = "collection_seed_pack_request",
        InteractionType = UIAnalyticsEnums.UIInteractionType.Tap, InteractionObject = $"{plant.Id}",
    });

    void ShowUnavailableReason(NurtureData plant)
    {
        // Z-order: the tooltip covers the neighbouring tiles.
        Object.SiblingIndex = int.MaxValue;
        bool isTooRare = NurtureGiftingManager.FeatureEnabled() && !AskForGiftStatusData.IsRarityRequestable(plant);
        string? why = isTooRare ? StringConstants.Nurture.SeedPackTooRareToRequest
            : NurtureUtils.IsGrowingAny() ? StringConstants.Nurture.YouAreCurrentlyGrowingAPlant
            : Water == 0 ? StringConstants.Nurture.PlayChallengesToGetWater
            : null;
        if (why is not null) Tell(mainTooltip, why);
    }

    public void ShowThumbnail(bool show) => pinShadow.ActiveSelf = pinImageMask.ActiveSelf = show;

    /// Copies the plant's picture with its frame to another parent, at the same place on the screen.
    public SceneObject CopyPicture(SceneObject under)
    {
        var copy = CreateUtils.Clone(imageRoot);
        copy.SetParent(under, keepWorldPlace: true);
        return copy;
    }

    public override void Clear()
    {
        base.Clear();
        ShowThumbnail(true);
        image.Clear();
        seedPackImageLayout.Clear();
        cardCountBadge.Clear();
        growButton.Clear();
        // A pooled tile still receives events, and ignores them without data.
        data = null;
    }
}
