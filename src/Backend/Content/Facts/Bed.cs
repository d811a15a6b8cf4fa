namespace Hollyrest.Backend.Content;

/// What gardeners know of a plant that players put into their gardens, with a picture of it in the colour that they have chosen.
sealed record Bed(Item Item) : Fact(Item.Id)
{
    public static IReadOnlyList<Bed> All { get; } = [.. Items.All.Where(static item => item.Species is not null).Select(static item => new Bed(item))];

    public Species Plant { get; } = Item.Species!;

    /// What stands in a pot elsewhere grows in the earth here.
    public Item Shown { get; } = Item.Model == Item.Species!.Model ? Item : Items.All.FirstOrDefault(item => item.Model == Item.Species.Model) ?? Item;

    public string Picture => $"beds/{Shown.Slug}";

    /// The same wherever one gardens.
    public override Words Name => Plant.Latin;
}
