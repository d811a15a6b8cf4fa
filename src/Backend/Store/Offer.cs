using System.Globalization;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Store;

/// An offer in the store. Its texts have keys that begin with "Listing_" and its name.
sealed record Offer(string Name, LineItemAdjustmentDto? Price, params LineItemAdjustmentDto[] Goods)
{
    /// Path of the picture in the content.
    public string? Picture { get; init; }

    /// Colour behind a picture that has no background of its own.
    public string? Background { get; init; }

    /// Label on the offer. The game has colours for "NEW", "SALE", "POPULAR", "BEST VALUE", "LIMITED" and "1ST PURCHASE"; gifts have "Free" or "Claim".
    public string? Tag { get; init; }

    /// Text key, if it isn't the name. Offers of different days share their texts.
    public string? Text { get; init; }

    /// Whether there are texts for a subtitle and for a description.
    public bool HasSubtitle { get; init; }
    public bool HasDescription { get; init; }

    /// Regular price, from which the discount is calculated.
    public LineItemAdjustmentDto? RegularPrice { get; init; }

    /// Shows each thing in a tile of its own.
    public bool HasTiles { get; init; }

    public DateTime? Until { get; init; }

    /// Purchase limits: once per player, or once a day, which begins at midnight UTC.
    public bool IsOncePerPlayer { get; init; }
    public bool IsDaily { get; init; }

    /// Offer that replaces this one after its purchase limit is reached.
    public Offer? Then { get; init; }

    public StoreListingSkuDto ToListing() => new()
    {
        Name = Name,
        Debit = new() { Adjustments = Price is null ? [] : [Price] },
        Credit = new() { Adjustments = [.. Goods] },
        PurchaseLimitPerCustomer = IsOncePerPlayer || IsDaily ? 1 : null,
        PurchaseLimitReset = IsDaily ? TimeSpan.Zero : null,
        PurchaseLimitResetFixed = IsDaily,
        OriginalListing = RegularPrice is null ? null : (this with { Price = RegularPrice, RegularPrice = null }).ToListing(),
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
            RegularPrice is null
                ? null
                : string.Create(CultureInfo.InvariantCulture, $"−{100 * (RegularPrice.Quantity - Price!.Quantity) / RegularPrice.Quantity}%")),
    ];
}
