using System.Text.RegularExpressions;
using Hollyrest.Backend.Content;
using SharedModel;

public partial class SpellingTests
{
    /// All texts of the game and of the content that the server publishes.
    static IEnumerable<GameText> All => GameText.All.Concat(GameText.Of(typeof(Words).Assembly));

    [Fact]
    public void English_is_that_of_America() => Assert.Empty(from text in All where British().IsMatch(text["enUS"]!) select text.Key);

    /// A narrow no-break space keeps the punctuation on the same line.
    [Fact]
    public void French_has_a_narrow_space_before_its_punctuation() =>
        Assert.Empty(from text in All where Bare().IsMatch(Place().Replace(text["frFR"]!, "")) select text.Key);

    [GeneratedRegex(@"(neighb|col|fav|harb|arb|flav|hon)our|\b(grey|cosy|fulfil|jumper)\b", RegexOptions.IgnoreCase)] private static partial Regex British();

    [GeneratedRegex(@"[^\u202F]([?!;]|:(?!\w))")] private static partial Regex Bare();

    [GeneratedRegex(@"{.*?}|<.*?>|\[.*?\]")] private static partial Regex Place();
}
