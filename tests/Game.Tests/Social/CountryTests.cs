using Hollyrest;
using Kinloft.Common.PhoneAuthentication;
using Stage;

public class CountryTests : GameTest
{
    [Theory, InlineData("en"), InlineData("de")]
    public void A_country_is_found_by_its_English_name_in_every_language(string language)
    {
        SwitchLanguage(language);
        var popup = canvas.OpenPopup<CountryCodePopup>(CountryCodes.Countries)!;
        popup.Below<TextField>()!.Type("germany");
        Frames(3);
        Assert.Equal(["Germany", "+49"], Assert.Single(popup.AllBelow<CountryCodeLayout>()).Object.AllBelow<Label>().Select(static label => label.Text));
    }
}
