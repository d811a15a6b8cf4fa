namespace Hollyrest;

/// Shows a bundle's name, picture, price and discount.
public class BundleInfoGroup : Layout<BundleInfoPopupData>
{
    const int IconSize = 32;

    readonly Pill? pricePill, continuePill;
    readonly Label? titleLabel, confirmDiamondPurchaseLabel, referencePriceLabel, discountLabel;
    readonly SceneObject? referencePriceGroup, discountGroup;

    /// Hidden for bundles without a picture, such as those offered in inbox messages.
    readonly SceneObject? head;
    readonly ImageLoader? image;
    readonly Image? picture;

    protected override void Take(BundleInfoPopupData data)
    {
        var item = data.StoreItemData;
        titleLabel?.Text = data.BundleNameAsTitle ? item.DisplayName : StringConstants.ItemsInThisBundle;
        confirmDiamondPurchaseLabel?.Text = TextFormat.SpendDiamondsForCollection(item.Costs, item.DisplayName);
        continuePill?.Set(StringConstants.Continue);
        pricePill?.Set(StoreUtils.GetPriceString(item, IconSize));
        referencePriceLabel?.Text = StoreUtils.GetReferencePriceString(item);
        discountLabel?.Text = item.ReferencePricePointText ?? "";
        head.SafeSetActive(item.Image is not null);
        // Pictures of gardens fill the frame; cut-out pictures are shown whole.
        picture?.Fit = item.BundleUseTileUI || item.BackgroundHex.A > 0 ? Fit.Contain : Fit.Cover;
        image?.Localized = item.LocalizedImage;
        image?.SetData(item.Image);
        referencePriceGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
        discountGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
    }
}
