namespace Hollyrest.Backend.Content;

/// Gardening facts about a plant from the catalogue, with a picture of it in the item's colour.
sealed record PlantGuide(Item Item) : Fact(Item.Id)
{
    public static IReadOnlyList<PlantGuide> All { get; } =
        [.. Items.All.Where(static item => item.Species is not null).Select(static item => new PlantGuide(item))];

    public Species Plant { get; } = Item.Species!;

    /// Item in the picture. Instead of a potted plant, the same one growing in the ground is shown if there is such an item.
    public Item Shown { get; } = Item.Model == Item.Species!.Model ? Item : Items.All.FirstOrDefault(item => item.Model == Item.Species.Model) ?? Item;

    public string Picture => $"beds/{Shown.Slug}";

    public override Words Name => Plant.Latin;
}
