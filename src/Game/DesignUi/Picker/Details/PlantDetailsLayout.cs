namespace Hollyrest;

/// What gardeners know about a plant, and where they can read more.
public class PlantDetailsLayout : Layout<ItemData>
{
    readonly PlantGroup plantGroup = null!;
    readonly List<ItemDetailElement> elements = [];

    protected override void Take(ItemData itemData)
    {
        plantGroup.SetData(itemData);
        elements.ForEach(static element => element.ShowIfKnown());
    }

    /// The plant's own page, or whatever the website finds.
    public void OnSpruceLinkPressed()
    {
        if (Shown is { } item) LinkManager.OpenURL(item.GetPlantData()?.Url is { Length: > 0 } page ? page : SearchPage(item.Name));
    }

    public static string SearchPage(string name) =>
        $"{GameConstants.Configs.PlantPagesURL}search?q={string.Join('+', name.Trim().Split(' ').Select(Uri.EscapeDataString))}";
}
