using Kinloft.Common;
using Kinloft.Common.Actions;

namespace SharedModel.Tests.Store;

public class StoreTests
{
    [Theory]
    [InlineData("jpy", 120, 120)]
    [InlineData("kwd", 1.2345, 1234)]
    [InlineData("EUR", 0.999, 99)]
    [InlineData("???", 1.5, 150)]
    [InlineData("CLF", -0.00019, -1)]
    public void Prices_become_whole_minor_units(string currency, double amount, int units) =>
        Assert.Equal(units, IsoAmountConverter.ConvertAmountToCents(currency, (decimal)amount));

    [Fact]
    public void A_price_too_large_fails_instead_of_wrapping() =>
        Assert.Throws<OverflowException>(() => IsoAmountConverter.ConvertAmountToCents("EUR", 21_474_836.48m));

    [Theory]
    [InlineData("googlecheckout", PlatformStore.GoogleCheckout)]
    [InlineData("2", PlatformStore.GoogleCheckout)]
    [InlineData("", PlatformStore.Unknown)]
    [InlineData(null, PlatformStore.Unknown)]
    [InlineData("corner shop", PlatformStore.Unknown)]
    public void Stores_are_known_by_name_or_number(string? text, PlatformStore store) => Assert.Equal(store, PlatformStoreExtensions.From(text));

    [Theory]
    [InlineData("IOS", Platform.iOS)]
    [InlineData("tvOS", Platform.tvOS)]
    [InlineData("linux", Platform.Unknown)]
    public void Platforms_are_known_by_name(string text, Platform platform) => Assert.Equal(platform, PlatformExtensions.From(text));

    [Fact]
    public void A_listing_survives_an_offline_purchase_without_its_signature()
    {
        var listing = new StoreListingSkuDto
        {
            Name = "pack",
            PurchaseLimitPerCustomer = 2,
            PurchaseLimitReset = TimeSpan.FromDays(1),
            PurchaseLimitResetFixed = true,
            Debit = new(),
            Credit = new(),
            ExtraCredit = new() { ["bonus"] = new() },
            Signature = "signed",
        };
        var action = InternalPurchaseAction.FromStoreListing(listing);
        Assert.Equal("signed", action.Signature);
        Assert.NotEqual(action.Id, InternalPurchaseAction.FromStoreListing(listing).Id);

        listing.Signature = null;
        Assert.Equivalent(listing, action.ToStoreListing(), strict: true);
    }
}
