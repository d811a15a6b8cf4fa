namespace Hollyrest;

/// Section of the details popup with an item's category, climates, description and properties.
public class ItemDetailsLayout : Layout<ItemData>
{
    readonly ItemGroup itemGroup = null!;
    readonly Row categoryIconsContainer = null!, climateContainer = null!;
    readonly Label climateLabel = null!;

    readonly IconElement climateTemplate = null!;
    readonly List<ItemDetailElement> elements = [];

    readonly List<IconElement> displayedIcons = [];

    Pool Pool => field ??= new(Object);

    protected override void Take(ItemData item)
    {
        itemGroup.SetData(item);
        Pool.RemoveAll(displayedIcons);
        SetCategoryIcons(item);
        SetClimateList(item);
        elements.ForEach(static element => element.ShowIfKnown());
    }

    void SetCategoryIcons(ItemData item)
    {
        int category = CategoryUtils.Categories.Find(category => (category.Mask & item.Category) != 0)?.Id ?? 0;
        if (category == 0)
        {
            Log.LogException(new InvalidDataException($"Category could not be found for itemData of Id: {item.Id} | Category mask is {item.Category}"));
            category = CategoryUtils.DefaultCategoryId;
        }
        List<int> climates = StringConstants.PlantTypeIds.Contains(category)
            ? [.. (GlobalData.GameData?.Climates ?? []).Where(climate => (climate.Mask & item.Climate) != 0).Select(static climate => climate.Id)]
            : [0];
        foreach (int climate in climates) AddIcon(categoryIconsContainer, CategoryIconUtils.GetIcon(category, climate, selected: true));
    }

    /// Lists the climates of a plant. For other items they don't matter.
    void SetClimateList(ItemData item)
    {
        climateContainer.SetActive(item.IsOrganic());
        if (!item.IsOrganic()) return;
        var climates = ClimateUtils.GetClimateIconIds(item);
        foreach (int climate in climates) AddIcon(climateContainer, ClimateUtils.GetClimateIconData(climate)?.Selected);
        climateLabel.Text = string.Join(", ", climates.Select(static id => ClimateUtils.GetClimate(id)?.Name));
    }

    /// Inserts an icon before the container's label.
    void AddIcon(Row container, string? address)
    {
        var icon = Pool.Spawn(climateTemplate.Object, container.Object).Get<IconElement>()!;
        icon.Object.SiblingIndex = container.Object.Children.Count - 2;
        icon.SetData(address);
        displayedIcons.Add(icon);
    }

    public override void Clear()
    {
        base.Clear();
        Pool.RemoveAll(displayedIcons);
    }
}
