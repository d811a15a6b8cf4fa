using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Row of a country with its calling code. A tap selects it.
public class CountryCodeLayout : Layout<CountryCodes.Country>
{
    readonly Label countryLabel = null!, codeLabel = null!;
    readonly SceneObject checkmark = null!;

    CountryCodePopup? Popup => Object.Above<CountryCodePopup>();

    protected override void Take(CountryCodes.Country country)
    {
        (countryLabel.Text, codeLabel.Text) = (country.Name, "+" + country.PhoneCode);
        ShowMark();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowMark();
    }

    void ShowMark() => checkmark.ActiveSelf = Shown is not null && Popup?.SelectedCountry == Shown;

    public void OnPressed()
    {
        EventManager.Invoke(UIEvent.CountryCodeLayoutPressed, Index);
        Popup?.Choose(Shown!);
    }
}
