using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Lets the player select one of his seed packs, grouped by collection, and plant it.
public class NurtureSelectionPopup : Panel
{
    public new sealed record Data(List<StoreItemData> SeedPackBoxes, List<LineItem> Nurtures);

    const float SpaceAbove = 15, BottomSpace = 50, ScrolledOffset = -250;

    static readonly LineItem defaultNurtureCost = new(Table.Currency, Currency.Water, 1);

    readonly Container container = null!;
    readonly GridLayout gridLayout = new() { Options = new(new(20, 24), new(8, 12)) };
    readonly NurtureSelectionHeaderLayout collectionHeader = null!;
    readonly NurtureSelectionLayout nurtureSelectionLayout = null!;
    readonly StoreButtonSeedPackBox storeButtonSeedPackBox = null!;
    readonly NurtureGrowButton nurtureGrowButton = null!;
    readonly CurrencyBadge currencyBadge = null!;
    readonly SimpleTooltip tooltip = null!;
    readonly Label subtitle = null!;
    readonly SceneObject growAgainText = null!;

    /// Plants whose check mark has already expanded since the popup opened.
    readonly HashSet<int> seenNurtureIds = [];

    Data? data;
    Dictionary<int, List<NurtureData>> collectionMap = [];

    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static NurtureSelectionManager? Selection => Engine.Get<NurtureSelectionManager>();
    static bool CanGrow => NurtureUtils.CanStartNurture() && Selection?.IsNurtureSelected() == true;

    public override void OnCreate()
    {
        this.Listen(GameEvent.NurtureSelected, id => OnNurtureSelected(id as int? ?? NurtureSelectionManager.InvalidSelectionId));
        this.Listen(GameEvent.SeedPackBoxClosed, OnSeedPackBoxClosed);
        this.Listen(UIEvent.TimerExpired, SetDirty, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        seenNurtureIds.Clear();
        collectionMap = NurtureUtils.NurtureDataToCollectionMap(this.data.Nurtures);
        currencyBadge.SetData(GlobalData.UserData?.Inventory?.GetLineItem(Table.Currency, Currency.Water));
        tooltip.SetLabel(StringConstants.Nurture.YouAreCurrentlyGrowingAPlant);
        nurtureGrowButton.SetData(new NurtureGrowButton.Data
        {
            LookEnabled = static () => !NurtureUtils.IsGrowingAny() && CanGrow,
            IsButtonEnabled = static () => NurtureUtils.IsGrowingAny() || CanGrow,
            OnPressed = OnGrowPressed,
        });
        nurtureGrowButton.SetCostText(defaultNurtureCost);
        EventManager.Invoke(NUFEvent.OpenSeedPackSelectionPopup);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        subtitle.Text = NurtureUtils.IsGrowingAny() ? StringConstants.Nurture.YouCanOnlyGrowOnePlantAtTime : StringConstants.Nurture.PickOneToGrowAPlant;
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 16));
        container.PushSpace(SpaceAbove);
        if (NUFManager.IsOver) container.PushList(data.SeedPackBoxes.FindAll(StoreUtils.IsVisible), storeButtonSeedPackBox);
        foreach (var collection in GetCollections()) PushCollection(collection);
        container.PushSpace(BottomSpace);
        container.RefreshLayouts();
        if (NUFManager.IsNUFFlowActive && container.FindIndex<NurtureSelectionLayout.Data>(static _ => true) is >= 0 and var first)
            Selection?.SelectNurture(((NurtureSelectionLayout.Data)container[first]!).NurtureData.Id);
        ShowSelection();
    }

    IEnumerable<NurtureCollectionData> GetCollections() => (Manager?.GetAllCollectionIds() ?? [])
        .Where(collectionMap.ContainsKey)
        .Select(static id => Manager!.GetCollectionData(id))
        .Where(static one => !one.IsComingSoon)
        .OrderBy(static one => one.IsCompleted)
        .ThenByDescending(static one => one.CMSData?.Priority);

    void PushCollection(NurtureCollectionData collection)
    {
        container.ChildLayout = new ListLayout();
        container.Push(collection.Id, collectionHeader);
        gridLayout.CellSize = gridLayout.GetCellSize(container, nurtureSelectionLayout);
        container.ChildLayout = gridLayout;
        var plants = collectionMap[collection.Id].OrderBy(static plant => plant.IsCompleted)
            .Select(plant => new NurtureSelectionLayout.Data(plant, CanShowGrownAnimation: seenNurtureIds.Add, OnNurtureSelected: OnPlantPressed));
        container.PushList(plants, nurtureSelectionLayout);
    }

    void ShowSelection()
    {
        nurtureGrowButton.Refresh();
        growAgainText.ActiveSelf = Selection?.IsNurtureSelectedAlreadyGrown() == true;
    }

    // ---- choosing ----

    /// Selects the seed pack, or clears the selection if it is selected already. Returns false while another plant is growing.
    bool OnPlantPressed(NurtureData plant)
    {
        if (NurtureUtils.IsGrowingAny())
        {
            tooltip.ShowHide();
            return false;
        }
        if (Selection?.SelectedNurtureId == plant.Id) Selection.ClearSelection();
        else
        {
            Selection?.SelectNurture(plant.Id);
            EventManager.Invoke(GameEvent.OnSeedPackSelected);
            // Not enough water: the badge of this popup explains it, because the nursery's own one is covered.
            if (!NurtureUtils.CanStartNurture()) currencyBadge.OpenTooltip();
        }
        return true;
    }

    void OnNurtureSelected(int id)
    {
        if (data is null || !Object.IsActive) return;
        ShowSelection();
        if (container.FindIndex<NurtureSelectionLayout.Data>(row => row.NurtureData.Id == id) is >= 0 and var index) container.ScrollTo(index, ScrolledOffset);
    }

    void OnSeedPackBoxClosed()
    {
        if (data is null) return;
        data = data with { Nurtures = GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.Nurture) ?? [] };
        collectionMap = NurtureUtils.NurtureDataToCollectionMap(data.Nurtures);
        SetDirty();
    }

    public void OnGrowPressed()
    {
        if (NurtureUtils.IsGrowingAny()) tooltip.ShowHide();
        else if (Selection is { } selection && selection.IsNurtureSelected())
        {
            OnClose();
            selection.GrowWithSelection();
            NUFManager.SaveFlag(SaveKeys.NUFFlags.HasSeenSelectionScreen, true);
        }
    }

    // ---- leaving ----

    /// Ignored while the animation of a purchased box is playing, and during the tutorial about planting the next seed pack.
    public override void OnClosePressed()
    {
        if (container.Instances.Any(static row => row is StoreButton { IsAnimating: true }) || NUFManager.IsActive("NUFNurtureSecondary")) return;
        base.OnClosePressed();
        OnClose();
    }

    void OnClose()
    {
        EventManager.Invoke(NUFEvent.CloseSeedPackSelectionPopup);
        foreach (var plant in collectionMap.Values.SelectMany(static plants => plants)) SeenSeedPacks.Add(plant);
    }

    public override void Clear()
    {
        base.Clear();
        data = null;
        container.Clear();
        Selection?.ClearSelection();
    }
}
