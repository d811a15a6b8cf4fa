using System.Text.RegularExpressions;
using Hollyrest.Backend.Content;
using SharedModel;

public partial class SpellingTests
{
    /// In the game as in what the server publishes.
    [Fact]
    public void English_is_that_of_America() =>
        Assert.Empty(from text in GameText.All.Concat(GameText.Of(typeof(Words).Assembly)) where British().IsMatch(text["enUS"]!) select text.Key);

    [GeneratedRegex(@"(neighb|col|fav|harb|arb|flav|hon)our|\b(grey|cosy|fulfil|jumper)\b", RegexOptions.IgnoreCase)] private static partial Regex British();
}
