using System.Globalization;
using Kinloft.Common;
using Tollmere.Ads;
using Tollmere.Transactions;

namespace Hollyrest;

/// An item that the store sells, as its buttons show it. Times are Unix seconds; 0 means none.
public class StoreItemData
{
    /// False hides the item, for instance if it provides too little of a missing currency.
    public bool Enabled { get; set; } = true;

    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string DisplayName { get; set; } = "";
    public string? Subtitle { get; set; }
    public string? Description { get; set; }

    /// Text of the tag. The keys of StoreValues.SaleColors, such as "NEW", also give it a colour.
    public string? SaleLabel { get; set; }
    public string? PriceLabel { get; set; }
    public string? AnalyticsBucket { get; set; }

    /// Text on how much the player saves compared to the reference price.
    public string? ReferencePricePointText { get; set; }

    public List<LineItem> Costs { get; set; } = [];
    public List<LineItem> Rewards { get; set; } = [];

    /// Rewards of the fallback listing, which replaces this one once it is sold out.
    public List<LineItem>? FallbackRewards { get; set; }

    public int MinLevel { get; set; }
    public long Start { get; set; }
    public long End { get; set; }
    public bool UseStoreFrontEndTime { get; set; }

    /// When an item whose purchase limit is reached can be bought again.
    public long RefreshTime { get; set; }

    /// Time of day at which the purchase limit is reset, in UTC.
    public TimeSpan PurchaseLimitResetTime { get; set; }

    /// -1 for no limit.
    public int PurchaseLimit { get; set; } = -1;
    public int PurchaseCount { get; set; }

    /// Whether a bundle shows a tile for each reward instead of a single picture.
    public bool BundleUseTileUI { get; set; }
    public Color BackgroundHex { get; set; }
    public bool LocalizedImage { get; set; }

    public StoreListingSkuDto? StoreListing { get; set; }
    public StoreFrontDto? StoreFront { get; set; }
    public StoreFrontData? StoreFrontData { get; set; }

    /// Reward of an item that is paid for by watching a video.
    public VideoData? VideoData { get; set; }

    /// Key under which the item is saved as seen. Without one, ViewID includes the end time, so that a repeated sale counts as new.
    public string? SaveKey { get; set; }

    /// URL or path of the picture. An image id is resolved to the path of that image.
    public string? Image
    {
        get => int.TryParse(field, CultureInfo.InvariantCulture, out int id) ? AssetManager.GetPath(id) ?? field : field;
        set;
    }

    public StoreListingSkuDto? FallbackListing => StoreListing?.FallbackListing;
    public long EndTime => UseStoreFrontEndTime && StoreFrontData is { } front ? front.EndTime : End;
    public bool IsLimitedTime => EndTime >= 1 || RefreshTime > 0;
    public bool IsFree => Costs.Count == 0;
    public bool IsClaimed => PurchaseLimit >= 1 && PurchaseCount >= PurchaseLimit;
    public string ViewID => string.IsNullOrEmpty(SaveKey) ? string.Create(CultureInfo.InvariantCulture, $"{Id}{End}") : SaveKey;

    public StoreItemData Set(StoreListingSkuDto listing, StoreFrontData? front)
    {
        var details = listing.DisplayDetails ?? [];
        (StoreListing, StoreFrontData, StoreFront, Id) = (listing, front, front?.StoreFrontDto, listing.Name ?? "");
        (Name, DisplayName) = (details.GetValueOrDefault("displayNameKey", Id), Text("displayName") ?? Id);
        (Subtitle, Description, ReferencePricePointText) = (Text("displaySubtitle"), Text("description"), Text("referencePricePointText"));
        (SaleLabel, PriceLabel, AnalyticsBucket) =
            (details.GetValueOrDefault("saleLabel"), details.GetValueOrDefault("priceLabel"), details.GetValueOrDefault("analyticsBucket"));
        (Image, LocalizedImage) = (details.GetValueOrDefault("image"), IsSet("localizedImage"));
        BackgroundHex = Color.TryParse(details.GetValueOrDefault("backgroundHex"), out var background) ? background : default;
        BundleUseTileUI = details.GetValueOrDefault("bundleUseTileUI") == "true";

        MinLevel = int.TryParse(details.GetValueOrDefault("minLevel"), CultureInfo.InvariantCulture, out int level) ? level : 0;
        (Start, End, UseStoreFrontEndTime) =
            (ParseTime(details.GetValueOrDefault("start")), ParseTime(details.GetValueOrDefault("end")), IsSet("useStoreFrontEndTime"));

        Costs = StoreUtilities.ToLineItems(listing.Debit?.Adjustments);
        Rewards = StoreUtilities.ToLineItems(listing.Credit?.Adjustments);
        FallbackRewards = listing.FallbackListing?.Credit?.Adjustments is { } instead ? StoreUtilities.ToLineItems(instead) : null;
        PurchaseLimit = listing.PurchaseLimitPerCustomer ?? -1;
        SetRefreshTime(listing);
        return this;

        bool IsSet(string detail) => bool.TryParse(details.GetValueOrDefault(detail), out bool value) && value;
        string? Text(string detail) => details.GetValueOrDefault(detail) is { } text ? Loc.Get(text, text) : null;
    }

    public void SetRefreshTime(StoreListingSkuDto listing)
    {
        if (listing.PurchaseLimitReset is not { } time) return;
        PurchaseLimitResetTime = time;
        StoreUtils.UpdateRefreshTime(this);
    }

    /// Returns the time in Unix seconds, or 0 if the text isn't a time. Times without a zone are UTC.
    public static long ParseTime(string? text) =>
        DateTime.TryParse(text, CultureInfo.GetCultureInfo("en-US"), DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? Time.ToLong(time)
            : 0;

    public override string ToString() => $"{Id} {Name}";
}
