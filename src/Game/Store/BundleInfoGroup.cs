namespace Hollyrest;

/// A bundle's name, what it costs, and what it saves.
public class BundleInfoGroup : Layout<BundleInfoPopupData>
{
    const int IconSize = 32;

    readonly Pill? pricePill, continuePill;
    readonly Label? titleLabel, confirmDiamondPurchaseLabel, referencePriceLabel, discountLabel;
    readonly SceneObject? referencePriceGroup, discountGroup;

    protected override void Take(BundleInfoPopupData data)
    {
        var item = data.StoreItemData;
        titleLabel?.Text = data.BundleNameAsTitle ? item.DisplayName : StringConstants.ItemsInThisBundle;
        confirmDiamondPurchaseLabel?.Text = TextFormat.SpendDiamondsForCollection(item.Costs, item.DisplayName);
        continuePill?.Set(StringConstants.Continue);
        pricePill?.Set(StoreUtils.GetPriceString(item, IconSize));
        referencePriceLabel?.Text = StoreUtils.GetReferencePriceString(item);
        discountLabel?.Text = item.ReferencePricePointText ?? "";
        referencePriceGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
        discountGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
    }
}
