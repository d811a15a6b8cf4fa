using System.Globalization;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Store;

/// Something that the store sells. What players read of it stands in the game's texts, under "Listing_" and its name.
sealed record Offer(string Name, LineItemAdjustmentDto? Price, params LineItemAdjustmentDto[] Goods)
{
    /// The address of a picture.
    public string? Picture { get; init; }

    /// The picture stands by itself and needs something behind it.
    public string? Background { get; init; }

    /// A word that the game has a colour for: "NEW", "SALE", "POPULAR", "BEST VALUE", "LIMITED", "1ST PURCHASE". For a gift, "Free" or "Claim".
    public string? Tag { get; init; }

    /// Where it isn't the name: offers of different days read alike.
    public string? Text { get; init; }

    /// Whether the texts have a line below its name, and words for what is special about it.
    public bool HasSubtitle { get; init; }
    public bool HasDescription { get; init; }

    /// What all of it costs one by one, or cost before.
    public LineItemAdjustmentDto? PriceOfAll { get; init; }

    /// Shows each thing in a tile of its own.
    public bool HasTiles { get; init; }

    public DateTime? Until { get; init; }

    /// Once, or once every day, which begins at midnight.
    public bool IsOnce { get; init; }
    public bool IsDaily { get; init; }

    /// What is sold in its place afterwards.
    public Offer? Then { get; init; }

    public StoreListingSkuDto ToListing() => new()
    {
        Name = Name,
        Debit = new() { Adjustments = Price is null ? [] : [Price] },
        Credit = new() { Adjustments = [.. Goods] },
        PurchaseLimitPerCustomer = IsOnce || IsDaily ? 1 : null,
        PurchaseLimitReset = IsDaily ? TimeSpan.Zero : null,
        PurchaseLimitResetFixed = IsDaily,
        OriginalListing = PriceOfAll is null ? null : (this with { Price = PriceOfAll, PriceOfAll = null }).ToListing(),
        FallbackListing = Then?.ToListing(),
        DisplayDetails = Details().Where(static detail => detail.Value is not null).ToDictionary(static detail => detail.Key, static detail => detail.Value!),
    };

    IEnumerable<KeyValuePair<string, string?>> Details() =>
    [
        new("displayName", $"Listing_{Text ?? Name}"),
        new("displaySubtitle", HasSubtitle ? $"Listing_{Text ?? Name}_Subtitle" : null),
        new("description", HasDescription ? $"Listing_{Text ?? Name}_Description" : null),
        new("image", Picture is null ? null : Assets.Number(Picture).ToString(CultureInfo.InvariantCulture)),
        new("backgroundHex", Background),
        new("saleLabel", Tag ?? (Price is null ? "Free" : null)),
        new("end", Until?.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture)),
        new("bundleUseTileUI", HasTiles ? "true" : null),
        new("referencePricePointText",
            PriceOfAll is null ? null : string.Create(CultureInfo.InvariantCulture, $"−{100 * (PriceOfAll.Quantity - Price!.Quantity) / PriceOfAll.Quantity}%")),
    ];
}
