using System.Text.RegularExpressions;
using SharedModel;

public partial class GameTextTests
{
    [Fact]
    public void Every_text_is_written_once_and_in_all_languages()
    {
        Assert.DoesNotContain(GameText.All.CountBy(static text => text.Key), static count => count.Value > 1);
        Assert.Empty(from text in GameText.All from language in GameText.Languages where string.IsNullOrWhiteSpace(text[language]) select $"{text.Key} in {language}");
    }

    /// Numbers, names, icons and colours that are put into the text
    [Fact]
    public void Translations_leave_the_same_places_for_values()
    {
        Assert.Empty(from text in GameText.All from language in GameText.Languages where Places(text[language]) != Places(text["enUS"]) select $"{text.Key} in {language}");

        static string Places(string? text) => string.Join(' ', Place().Matches(text ?? "").Select(static match => match.Value).Order());
    }

    [GeneratedRegex("{.*?}|<.*?>")] private static partial Regex Place();
}
