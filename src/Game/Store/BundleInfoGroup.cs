namespace Hollyrest;

/// A bundle's name, what it costs, and what it saves.
public class BundleInfoGroup : Layout
{
    const int IconSize = 32;

    readonly Pill? pricePill, continuePill;
    readonly Label? titleLabel, confirmDiamondPurchaseLabel, referencePriceLabel, discountLabel;
    readonly SceneObject? referencePriceGroup, discountGroup;

    BundleInfoPopupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var item = this.data.StoreItemData;
        titleLabel?.Text = this.data.BundleNameAsTitle ? item.DisplayName : StringConstants.ItemsInThisBundle;
        confirmDiamondPurchaseLabel?.Text = TextFormat.SpendDiamondsForCollection(item.Costs, item.DisplayName);
        continuePill?.Set(StringConstants.Continue);
        pricePill?.Set(StoreUtils.GetPriceString(item, IconSize));
        referencePriceLabel?.Text = StoreUtils.GetReferencePriceString(item);
        discountLabel?.Text = item.ReferencePricePointText ?? "";
        referencePriceGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
        discountGroup.SafeSetActive(StoreUtils.HasReferencePrice(item));
    }
}
