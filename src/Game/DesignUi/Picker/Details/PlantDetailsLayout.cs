namespace Hollyrest;

/// What gardeners know about a plant, and where they can read more.
public class PlantDetailsLayout : Layout<ItemData>
{
    readonly PlantGroup plantGroup = null!;

    /// Of the plant where it grows.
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
        if (Shown is { } item) LinkManager.OpenURL(item.GetPlantData()?.Url is { Length: > 0 } page ? page : SearchPage(item.Name));
    }

    public static string SearchPage(string name) =>
        $"{GameConstants.Configs.PlantPagesURL}search?q={string.Join('+', name.Trim().Split(' ').Select(Uri.EscapeDataString))}";
}
