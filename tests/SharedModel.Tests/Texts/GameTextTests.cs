using System.Text.RegularExpressions;
using SharedModel;

public partial class GameTextTests
{
    [Fact]
    public void Every_text_is_written_once_and_in_all_languages()
    {
        Assert.Empty(from text in GameText.All group text by text.Key into same where same.Count() > 1 select same.Key);
        Assert.Empty(from text in GameText.All
                     from language in GameText.Languages
                     where string.IsNullOrWhiteSpace(text[language])
                     select $"{text.Key} in {language}");
    }

    /// Placeholders for numbers, names, icons, colours and links must be the same in all languages.
    [Fact]
    public void Translations_leave_the_same_places_for_values()
    {
        Assert.Empty(from text in GameText.All
                     from language in GameText.Languages
                     where Places(text[language]) != Places(text["enUS"])
                     select $"{text.Key} in {language}");

        static string Places(string? text) => string.Join(' ', Place().Matches(text ?? "").Select(static match => match.Value).Order());
    }

    /// The game searches for the part in the whole text to turn it into a link or highlight it, or the text names a button to tap.
    [Theory]
    [InlineData("TermsOfService", "TermsOfServiceMessage")]
    [InlineData("PrivacyPolicy", "TermsOfServiceMessage")]
    [InlineData("Legal_Accept", "TermsOfServiceMessage")]
    [InlineData("Legal_Accept", "Legal_ByClickingAccept")]
    [InlineData("Legal_Deny", "Legal_ByClickingAccept")]
    [InlineData("LoginRewards_SevenDaysRow", "LoginRewards_PopupSubTitle")]
    [InlineData("LoginRewards_Tomorrow", "LoginRewards_MoreRewards")]
    [InlineData("LoginRewards_Tomorrow", "LoginRewards_FinalReward")]
    [InlineData("LoginRewards_SevenDays", "LoginRewards_SevenDaysAllRewards")]
    [InlineData("LoginRewards_MoreDays", "LoginRewards_AllRewards")]
    public void Some_texts_are_part_of_another_word_for_word(string part, string whole)
    {
        foreach (string language in GameText.Languages) Assert.Contains(GameText.In(language)[part], GameText.In(language)[whole]);
    }

    [GeneratedRegex(@"{.*?}|<.*?>|\[.*?\]")] private static partial Regex Place();
}
