using Hollyrest;
using Kinloft.Common.PhoneAuthentication;
using Stage;

public class CountryTests : GameTest
{
    [Theory, InlineData("en", "Germany"), InlineData("de", "Deutschland"), InlineData("es", "Alemania")]
    public void A_country_has_its_name_in_the_players_language(string language, string name)
    {
        Speak(language);
        var popup = canvas.OpenPopup<CountryCodePopup>(CountryCodes.Countries)!;
        popup.Below<TextField>()!.Type(name);
        Frames(3);
        Assert.Equal([name, "+49"], Assert.Single(popup.AllBelow<CountryCodeLayout>()).Object.AllBelow<Label>().Select(static label => label.Text));
    }
}
