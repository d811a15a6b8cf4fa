using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows an item's image, and each detail for which the template has a label.
public class ItemGroup : Layout
{
    const string FadedSpriteColor = "66666630";

    readonly ImageLoader? image;
    readonly Label? title, family, cost, category, type, pattern, color, material, style, traits, description, latinName;
    readonly ItemTag? itemTag;

    ItemData? itemData;
    ItemDetailsData? itemDetailsData;

    public int CostIconSize { get; set; } = 22;

    public void SetIconSize(int size) => CostIconSize = size;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref itemData)) return;
        itemDetailsData = itemData.GetDetailsData();
        SetLabels();
        image?.ImageSize = ImageUtils.GetThumbnailSize();
        image?.SetData(itemData.Thumbnail);
        itemTag?.SetData(itemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        itemTag?.Refresh();
    }

    public void SetLabels()
    {
        if (itemData is not { } item || GlobalData.GameData is not { } content) return;
        title?.Text = item.Name;
        SetCostLabel();
        category?.Text = TextFormat.ToLabel(content.Categories, item.Category);
        type?.Text = TextFormat.ToLabel(content.ItemTypes, item.Type);
        color?.Text = TextFormat.ToLabel(content.Colors, item.Color);
        pattern?.Text = TextFormat.ToLabel(content.Patterns, item.Pattern);
        material?.Text = TextFormat.ToLabel(content.Materials, item.Material);
        style?.Text = TextFormat.ToLabel(content.Styles, item.Style);
        traits?.Text = TextFormat.ToLabel(content.Traits, item.Trait);
        family?.Text = itemDetailsData?.Cultivar ?? "";
        latinName?.Text = itemDetailsData?.LatinName ?? "";
        description?.Text = itemDetailsData is null ? "-" : ItemUtils.GetDescription(itemDetailsData);
    }

    public void SetCostLabel() => cost?.Text = GetCostString(itemData?.Costs);
    public string GetCostString(List<LineItem>? costs) => TextFormat.ToLabelWithSizedIcon(costs, CostIconSize);

    /// Greys out the price of an item that can't be bought any more.
    public void SetCostSaturation()
    {
        if (itemData is null || cost is null) return;
        bool isGone = itemData.IsExpiredAndNotFuture() && !itemData.IsUnlockedWithNurture()
            && !(itemData.IsRezozoReveExclusive() && itemData.IsFromCurrentRezozoReve());
        cost.Color = isGone ? Colors.DisabledGrey : Colors.TextDefaultDarkBlue;
        if (isGone) cost.Text = TextFormat.AddTintToInlineSprites(cost.Text, FadedSpriteColor);
    }

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
    }
}
