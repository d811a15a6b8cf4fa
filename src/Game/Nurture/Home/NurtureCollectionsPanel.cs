namespace Hollyrest;

/// All collections side by side, and below them the boxes of seed packs that can be bought.
public class NurtureCollectionsPanel : Layout
{
    public new sealed record Data(Container ParentContainer, int Index, List<NurtureCollectionData> NurtureCollections);

    const string Boxes = "SeedPackBoxContext";

    readonly Grid tiles = null!;
    readonly NurtureCollectionTileLayout nurtureCollectionTileLayout = null!;
    readonly Column purchaseRows = null!;
    readonly List<Layout> views = [];

    readonly Column column = null!;

    Data? data;

    /// Whether boxes may have to be removed: one that guarantees a new plant isn't sold any more once the player has found them all.
    bool needsBoxCleanup;

    public float HeightBeforePurchaseRows => tiles.PreferredHeight;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnNurtureCollectionClaimComplete, SetDirty);
        this.Listen(GameEvent.SeedPackBoxClosed, () => needsBoxCleanup = true);
    }

    public override void SetData(object? data)
    {
        // The list may pass the same data again. New tiles would lose their "new" banners, which appear once per session.
        if (data is not null && ReferenceEquals(data, this.data)) return;
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        Forget();
        foreach (var collection in this.data.NurtureCollections) Show(CreateUtils.AddChild(tiles, nurtureCollectionTileLayout), collection);
        var boxes = NUFManager.IsOver ? Engine.Get<StoreManager>()?.GetStoreFront(Boxes)?.Items.FindAll(StoreUtils.IsVisible) ?? [] : [];
        foreach (var box in boxes) Show(CreateUtils.Create<StoreButtonSeedPackBox>(purchaseRows.Object, nameof(StoreButtonSeedPackBox)), box);
        Fit(this.data);
    }

    void Fit(Data place)
    {
        purchaseRows.SetActive(views.Exists(static view => view is StoreButton));
        var rect = place.ParentContainer.GetRect(place.Index);
        if (rect.Height != column.PreferredHeight) place.ParentContainer.ModifyRect(place.Index, rect with { Height = column.PreferredHeight });
    }

    /// Removes boxes that aren't for sale any more, after the animation of a purchase has ended.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!needsBoxCleanup || data is null || views.Exists(static view => view is StoreButton { IsAnimating: true })) return;
        needsBoxCleanup = false;
        foreach (var box in views.FindAll(static view => view is StoreButton { StoreItemData: { } item } && !StoreUtils.IsVisible(item)))
        {
            views.Remove(box);
            box.Object.DestroyNow();
        }
        Fit(data);
    }

    void Show(Layout? view, object data)
    {
        if (view is null) return;
        view.SetData(data);
        views.Add(view);
    }

    public override void Refresh()
    {
        base.Refresh();
        views.ForEach(static view => view.Refresh());
    }

    public override void Clear()
    {
        base.Clear();
        data = null;
        Forget();
    }

    void Forget()
    {
        foreach (var view in views) view.Object.DestroyNow();
        views.Clear();
        needsBoxCleanup = false;
    }
}
