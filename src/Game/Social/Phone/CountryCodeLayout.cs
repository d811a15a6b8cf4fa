using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// A country and how its numbers begin. A tap chooses it.
public class CountryCodeLayout : Layout
{
    readonly Label countryLabel = null!, codeLabel = null!;
    readonly SceneObject checkmark = null!;

    CountryCodes.Country? country;

    CountryCodePopup? Popup => Object.Above<CountryCodePopup>();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref country)) return;
        (countryLabel.Text, codeLabel.Text) = (country.Name, "+" + country.PhoneCode);
        ShowMark();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowMark();
    }

    void ShowMark() => checkmark.ActiveSelf = country is not null && Popup?.Chosen == country;

    public void OnPressed() => Popup?.Choose(country!);
}
