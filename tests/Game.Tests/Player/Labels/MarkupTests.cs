using Hollyrest;

public class MarkupTests : GameTest
{
    [Theory]
    [InlineData("<b>Rose</b> <i>Garden</i>", "Rose Garden")]
    [InlineData("<size=500>Big <sprite=0>Bob", "Big Bob")]
    [InlineData("Tom & Jerry", "Tom & Jerry")]
    [InlineData("I <3 roses &amp; &lt;b&gt;", "I <3 roses &amp; &lt;b&gt;")]
    [InlineData("مريم 🌷", "مريم 🌷")]
    [InlineData(null, "")]
    public void Of_what_players_write_only_the_tags_go(string? written, string expected) => Assert.Equal(expected, TextFormat.RemoveHtmlTags(written));

    [Theory]
    [InlineData("Ana María", "Ana María")]
    [InlineData("!!", "000")]
    [InlineData("Мария", "Мария")]
    [InlineData("Jo", "Jo0")]
    [InlineData("Marigold of the Valley", "Marigold of the Val")]
    [InlineData("Bernhard Alexander Schmidt", "Bernhard Alexander")]
    [InlineData("eighteen letters 18🌷🌷", "eighteen letters 18")]
    public void Names_of_other_services_are_made_to_fit(string name, string expected) =>
        Assert.Equal(expected, TextFormat.SanitizeForProfileValidation(name, 3, 19));

    [Fact]
    public void Links_lead_to_their_target_or_else_to_what_they_say()
    {
        Assert.Equal("<link=\"terms\"><u><b>Here</b></u></link>", TextFormat.ToLink("Here", "terms"));
        Assert.Equal("<link=\"Here\"><color=#123456><u><b>Here</b></u></color></link>", TextFormat.ToLink("Here", "", "#123456"));
    }

    [Fact]
    public void Tags_go_around_a_part_of_a_text_and_tints_into_plain_sprites()
    {
        Assert.Equal("a<size=2>b</size>c", TextFormat.AddRichTags("abc", new Dictionary<string, object> { ["size"] = 2 }, 1, 2));
        Assert.Equal("<sprite=3 color=#FF0000> <sprite=4 color=#00FF00>", TextFormat.AddTintToInlineSprites("<sprite=3> <sprite=4 color=#00FF00>", "FF0000"));
    }
}
