using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Searchable list of countries, to select the calling code of the player's phone number.
public class CountryCodePopup : Panel
{
    readonly InputSearchBar searchBar = null!;
    readonly Container container = null!;
    readonly Layout countryCodeLayout = null!, noteLayout = null!;

    IReadOnlyList<CountryCodes.Country> countries = [];

    public CountryCodes.Country? SelectedCountry { get; private set; }

    public override void OnCreate()
    {
        searchBar.OnValueChanged += SetDirty;
        searchBar.PlaceholderText = StringConstants.Friends.SearchCountry;
        searchBar.MinSearchLength = 1;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not IReadOnlyList<CountryCodes.Country> countries) return;
        (this.countries, SelectedCountry) = (countries, null);
        SetDirty();
    }

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 8), padding: new(8, 16));
        var found = searchBar.FilterCountries(countries);
        if (found.Count > 0) container.PushList(found, countryCodeLayout);
        else container.Push(StringConstants.Items.NoItemsMatchYourSearch, noteLayout);
        container.RefreshLayouts();
    }

    public void Choose(CountryCodes.Country country)
    {
        SelectedCountry = country;
        EventManager.Invoke(UIEvent.CountryCodeSelected, country.PhoneCode);
        container.Refresh();
    }
}
