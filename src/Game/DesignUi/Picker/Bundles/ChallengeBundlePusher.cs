using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Inserts an offer below the row of the previewed item, if the store has a bundle that contains it.
public class ChallengeBundlePusher : Component
{
    const float GrowSeconds = 0.4f;

    readonly Container container = null!;
    readonly Layout row = null!;

    DesignData? design;
    ChallengeBundleButtonData? latestOffer;
    Sequence? growing;

    SelectionPanel Panel => field ??= Object.Above<SelectionPanel>()!;

    public int BundleIndex => latestOffer is null ? -1 : container.FindIndex(latestOffer);
    public bool BundleIsPresent => BundleIndex >= 0;

    public void SetData(DesignData? design) => this.design = design;

    public void Clear()
    {
        TweenUtils.SafeKill(growing);
        latestOffer = null;
    }

    /// The row that belongs to an item, while it shows.
    public ChallengeBundleButtonData? GetShownOffer(ItemData item) => latestOffer?.ItemData == item && BundleIsPresent ? latestOffer : null;

    public float RowHeight => row.GetSize().Y;

    // ---- choice of the bundle ----

    /// Finds a bundle that contains the item, preferably one that doesn't cost diamonds. "Buy all" bundles can be excluded by configuration, since they sell
    /// far more than the one item.
    StoreItemData? GetBundle(ItemData? item)
    {
        if (item is null || !Configs.EnableChallengeBundles || design is not { IsSelectedSpawnerPreview: true }
            || Panel.IsBorrowing || !NUFManager.DisableNUF && !NUFManager.HasSeenPrices) return null;
        if (!item.IsInBundle(out var any, includeDiamondBundles: true)) return null;
        bool hasOther = item.IsInBundle(out var other, includeDiamondBundles: false);
        if (Configs.ExcludeBuyAllBundlesInChallengeShop && ItemUtils.IsBuyAllBundle(any) && !hasOther) return null;
        return (other ?? any) is { Image: not null } bundle ? bundle : null;
    }

    // ---- position in the list ----

    /// Updates the offer after the list or the previewed item has changed.
    public void RefreshBundleButton()
    {
        var item = design?.SelectedItem;
        var bundle = GetBundle(item);
        bool isAbout = bundle is not null && latestOffer?.ItemData == item, isClosed = isAbout && latestOffer!.Closed;
        // The offered bundle may have expired, while another one contains the item, too.
        bool isSame = isAbout && StoreUtils.IsVisible(latestOffer!.StoreItemData);
        int source = bundle is null || isClosed ? -1 : container.FindIndex(item!), present = BundleIndex;
        if (present >= 0)
        {
            if (isSame && source >= 0 && GetInsertIndex(source) == present) return;
            RemoveBundle(present);
            if (source > present) source--;
        }
        if (source >= 0) InsertBundle(isSame ? latestOffer! : new(item!, bundle!), source, grows: !isSame);
    }

    /// Index of the first entry in the row below the item.
    int GetInsertIndex(int source)
    {
        int index = source;
        while (index < container.Count && container.GetRect(index).Y <= container.GetRect(source).Y) index++;
        return index;
    }

    void InsertBundle(ChallengeBundleButtonData data, int source, bool grows)
    {
        var (above, index, padding) = (container.GetRect(source), GetInsertIndex(source), container.Options.Padding.X);
        data.ArrowPosition = above.Center.X - container.ContentSize.X / 2;
        latestOffer = data;
        container.Insert(data, index, new(padding, above.YMax, container.ContentSize.X - 2 * padding, grows ? 0 : RowHeight), row);
        container.UpdateLayouts();
        if (grows) growing = container.AnimateRectSize(index, RowHeight, GrowSeconds);
    }

    void RemoveBundle(int index)
    {
        TweenUtils.SafeKill(growing);
        container.RemoveAt(index, removeSpacing: false);
        container.UpdateLayouts();
        container.RemoveNonVisibleInstances();
    }

    /// Refreshes the panel when the store stops selling the offered bundle.
    public override void OnUpdate()
    {
        if (latestOffer is { } shown && !StoreUtils.IsVisible(shown.StoreItemData) && BundleIsPresent) Panel.SetDirty();
    }
}
