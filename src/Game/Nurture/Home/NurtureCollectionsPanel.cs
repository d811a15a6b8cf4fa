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

    /// Holds both.
    readonly Column column = null!;

    Data? data;

    /// Of the collections alone.
    public float HeightBeforePurchaseRows => tiles.PreferredHeight;

    public override void OnCreate() => this.Listen(UIEvent.OnNurtureCollectionClaimComplete, SetDirty);

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        Forget();
        foreach (var collection in this.data.NurtureCollections) Show(CreateUtils.AddChild(tiles, nurtureCollectionTileLayout), collection);
        var boxes = NUFManager.NUFComplete ? Engine.Get<StoreManager>()?.GetStoreFront(Boxes)?.Items.FindAll(StoreUtils.IsVisible) ?? [] : [];
        foreach (var box in boxes) Show(CreateUtils.Create<StoreButtonSeedPackBox>(purchaseRows.Object, nameof(StoreButtonSeedPackBox)), box);
        purchaseRows.SetActive(boxes.Count > 0);
        var rect = this.data.ParentContainer.GetRect(this.data.Index);
        if (rect.Height != column.PreferredHeight) this.data.ParentContainer.ModifyRect(this.data.Index, rect with { Height = column.PreferredHeight });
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
        Forget();
    }

    void Forget()
    {
        foreach (var view in views) view.Object.DestroyNow();
        views.Clear();
    }
}
