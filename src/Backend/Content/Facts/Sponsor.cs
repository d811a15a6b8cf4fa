namespace Hollyrest.Backend.Content;

/// Who lets neighbours design something for them. Their page is a text of the game, and they are called the same everywhere.
sealed record Sponsor(int Id, string Title, string Page, string Icon) : Fact(Id)
{
    public static Sponsor Bakery { get; } = new(1, "Rye & Rose", "bakery", "FoodCroissant");

    public static IReadOnlyList<Sponsor> All { get; } = [Bakery];

    public string Picture => $"sponsors/{Page}";

    public override Words Name => Title;
}
