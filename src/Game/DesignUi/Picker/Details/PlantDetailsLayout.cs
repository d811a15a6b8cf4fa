namespace Hollyrest;

/// Section of the details popup with botanical facts about a plant, and a link to its web page.
public class PlantDetailsLayout : Layout<ItemData>
{
    readonly PlantGroup plantGroup = null!;

    /// Picture of the plant growing in a bed, on a wall or in a pond.
    readonly ImageLoader plantImage = null!;
    readonly List<ItemDetailElement> elements = [];

    protected override void Take(ItemData itemData)
    {
        plantGroup.SetData(itemData);
        plantImage.SetActive(itemData.GetPlantData() is not null);
        elements.ForEach(static element => element.ShowIfKnown());
    }

    public override void Clear()
    {
        base.Clear();
        plantImage.Clear();
    }

    /// The plant's own page, or whatever the website finds.
    public void OnSpruceLinkPressed()
    {
        if (Shown is { } item) LinkManager.OpenURL(item.GetPlantData()?.Url is { Length: > 0 } page ? page : GetSearchUrl(item.Name));
    }

    public static string GetSearchUrl(string name) =>
        $"{GameConstants.Configs.PlantPagesURL}search?q={string.Join('+', name.Trim().Split(' ').Select(Uri.EscapeDataString))}";
}
