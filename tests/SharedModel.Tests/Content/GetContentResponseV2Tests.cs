using Kinloft.Common.Content.V2;

namespace SharedModel.Tests.Content;

public class GetContentResponseV2Tests
{
    static GetContentResponseV2 Listing(params ContentItemV2[] items) => new()
    {
        Context = new() { BaseUrls = ["https://a.example/", "https://b.example/"] },
        Items = [.. items],
        Version = "3",
        Branch = "main",
    };

    [Theory]
    [InlineData(ContentItemFlags.None, "https://b.example/42/7", null)]
    [InlineData(ContentItemFlags.SmallThumbnail, "https://b.example/42/7", "https://b.example/t/s/42/7")]
    [InlineData(ContentItemFlags.WhitelistedUrl | ContentItemFlags.SmallThumbnail, "https://b.example/w/42/7", "https://b.example/t/s/42/7")]
    [InlineData(ContentItemFlags.OsbrennUrl | ContentItemFlags.SmallThumbnail, "https://b.example//maps/42/file", "https://b.example/t/s//maps/42/file")]
    public void Flags_say_which_addresses_an_item_has(ContentItemFlags flags, string url, string? thumbnail)
    {
        var item = Listing(new ContentItemV2 { Item = "maps", BaseUrlIndex = 1, Id = 42, TimeStamp = 7, Flags = flags }).ToV1Response().Content!.Single();

        Assert.Equal((url, thumbnail, null, null), (item.Url, item.ThumbnailSmallUrl, item.ThumbnailMediumUrl, item.ThumbnailLargeUrl));
    }

    [Fact]
    public void A_listing_without_items_keeps_the_rest()
    {
        var listing = new GetContentResponseV2 { Version = "3", EnableCriticalPackages = true }.ToV1Response();

        Assert.Null(listing.Content);
        Assert.Equal(("3", true), (listing.Version, listing.EnableCriticalPackages));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(2)]
    public void An_item_without_a_base_address_spoils_the_listing(int baseUrl)
    {
        Assert.Throws<InvalidDataException>(() => Listing(new(), new() { BaseUrlIndex = baseUrl }).ToV1Response());
    }
}
