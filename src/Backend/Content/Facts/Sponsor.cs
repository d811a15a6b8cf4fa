namespace Hollyrest.Backend.Content;

/// Company that sponsors challenges. Its page is a text of the game, and its name is the same in all languages.
sealed record Sponsor(int Id, string Title, string Page, string Icon) : Fact(Id)
{
    public static Sponsor Bakery { get; } = new(1, "Rye & Rose", "bakery", "FoodCroissant");

    public static IReadOnlyList<Sponsor> All { get; } = [Bakery];

    public string Picture => $"sponsors/{Page}";

    public override Words Name => Title;
}
