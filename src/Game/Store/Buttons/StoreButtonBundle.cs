using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Store button for a bundle: shows a single picture, or a tile for each reward.
public class StoreButtonBundle : StoreButton
{
    public const int MaxUITiles = 10;

    /// Height of the footer with name and price, below a picture and below tiles.
    const float FooterHeight = 172, TileFooterHeight = 116;
    const float TilePadding = 24, InfoButtonWidth = 64, PriceWidth = 264, TagsHeight = 16, RewardSpacing = 6;

    /// Vertical position of the tags: inside the picture, or above the tiles, whose icons they would cover.
    const float PictureTagsY = -20, TileTagsY = 16;

    readonly SceneObject defaultBundleBody = null!, tileBundleBody = null!, defaultTitle = null!, tileTitle = null!;

    /// Picture of the bundle. A cut-out picture is shown whole, in front of the template's meadow.
    readonly Image picture = null!;
    readonly Grid tiles = null!;
    readonly Row contents = null!;
    readonly StoreBundleTileItem bundleItemPrefab = null!;
    readonly RewardPicture contentPrefab = null!;
    readonly LayoutPressHandler infoButtonPressHandler = null!;
    readonly Box infoBackground = null!;
    readonly Icon infoIcon = null!;

    /// Sale label and remaining time.
    readonly Rectangle tags = null!;

    public List<StoreBundleTileItem> StoreBundleTileItems { get; } = [];

    public bool IsTileUI => StoreItemData?.BundleUseTileUI == true;
    bool HasInfoButton => !IsTileUI || RewardsCount > 3;
    public int RewardsCount => Math.Min(Rewards.Count, MaxUITiles);
    public bool ContainsCoins => Rewards.ContainsCurrency(Currency.Coins);
    public bool ContainsDiamonds => Rewards.ContainsCurrency(Currency.Diamonds);

    public override void OnCreate()
    {
        base.OnCreate();
        infoButtonPressHandler.OnPressed = OnInfoButtonPressed;
    }

    // ---- contents ----

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (data is not StoreItemData item) return GetSize();
        int rewards = item.Rewards.Count;
        float height = item.BundleUseTileUI
            ? TileFooterHeight + 2 * TilePadding + GetRowCount(rewards) * GetTileHeight(rewards) + (HasTags(item) ? TagsHeight : 0)
            : FooterHeight + container.X / 2;
        return GetSize() with { Y = height };
    }

    static bool HasTags(StoreItemData item) => !item.IsClaimed && (!string.IsNullOrEmpty(item.SaleLabel) || item.EndTime != 0);

    /// Layout of the tiles: up to three rewards get one row of large tiles, four a row of medium ones, and more share two rows.
    static int GetRowCount(int rewards) => rewards > 4 ? 2 : 1;
    static StoreBundleTileItemSize GetTileSize(int rewards) =>
        rewards <= 3 ? StoreBundleTileItemSize.Large : rewards <= 8 ? StoreBundleTileItemSize.Medium : StoreBundleTileItemSize.Small;
    static float GetTileHeight(int rewards) =>
        GetTileSize(rewards) switch { StoreBundleTileItemSize.Large => 232, StoreBundleTileItemSize.Medium => 164, _ => 132 };

    public override void SetData(object? data)
    {
        base.SetData(data);
        ClearContent();
        if (StoreItemData is null) return;
        defaultBundleBody.ActiveSelf = defaultTitle.ActiveSelf = !IsTileUI;
        tileBundleBody.ActiveSelf = tileTitle.ActiveSelf = IsTileUI;
        tags.AnchoredPosition = tags.AnchoredPosition with { Y = IsTileUI ? TileTagsY : PictureTagsY };
        infoButtonPressHandler.Object.ActiveSelf = HasInfoButton;
        (infoBackground.Color, infoIcon.Color) = StoreGroup is { HasBackgroundColor: true }
            ? (StoreItemData.BackgroundHex, Color.White)
            : (Color.White, Styles.Get<Color>("quiet"));
        picture.Fit = StoreItemData.BackgroundHex.A > 0 ? Fit.Contain : Fit.Cover;
        if (IsTileUI) PushTiles();
        else PushContents();
    }

    /// Shows the rewards as a row of small pictures, which overlap if there are too many to end before the price.
    void PushContents()
    {
        float size = contentPrefab.Rectangle.Width, room = Rectangle.Width - PriceWidth - size;
        contents.Spacing = MathF.Min(RewardSpacing, room / Math.Max(1, RewardsCount - 1) - size);
        foreach (var reward in Rewards.Take(MaxUITiles)) CreateUtils.AddChild(contents, contentPrefab).SetData(reward);
    }

    void PushTiles()
    {
        int rows = GetRowCount(RewardsCount);
        tiles.Padding = HasInfoButton ? new(0, 0, InfoButtonWidth, 0) : default;
        (tiles.Columns, tiles.CellSize) = ((RewardsCount + rows - 1) / rows, new(0, GetTileHeight(RewardsCount)));
        // Centres the tiles vertically, since in a row of two the card may be higher than its contents.
        float free = Rectangle.Height - TileFooterHeight - rows * GetTileHeight(RewardsCount);
        tiles.Rectangle.AnchoredPosition = tiles.Rectangle.AnchoredPosition with { Y = -MathF.Max(TilePadding, free / 2) };
        foreach (var reward in Rewards.Take(MaxUITiles))
        {
            var tile = CreateUtils.AddChild(tiles, bundleItemPrefab);
            tile.SetData(new StoreBundleTileItemData(reward, GetTileSize(RewardsCount)));
            StoreBundleTileItems.Add(tile);
        }
        StoreGroup?.RuntimePictures = StoreBundleTileItems.ConvertAll(static tile => tile.SaturationController);
    }

    void ClearContent()
    {
        StoreBundleTileItems.Clear();
        StoreGroup?.RuntimePictures = [];
        foreach (var child in tiles.Object.Children.Concat(contents.Object.Children).ToArray()) child.Destroy();
    }

    public override void Clear()
    {
        base.Clear();
        ClearContent();
    }

    // ---- buying ----

    protected override void TransitionToPurchase()
    {
        if (StoreItemData?.Costs.ContainsCurrency(Currency.Diamonds) == true) OpenBundleInfoPopup(BundleInfoPopup.PopupState.ConfirmPurchase);
        else base.TransitionToPurchase();
    }

    public void OnInfoButtonPressed()
    {
        if (!NUFManager.IsActive("NUFWelcomeBundle") && !IsAnimating) OpenBundleInfoPopup(BundleInfoPopup.PopupState.ShowcaseItems);
    }

    void OpenBundleInfoPopup(BundleInfoPopup.PopupState state)
    {
        if (StoreItemData is not { } bundle) return;
        CanvasManager.Instance?.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData
        {
            StoreItemData = bundle,
            StoreButton = this,
            PopupState = state,
        });
    }
}
