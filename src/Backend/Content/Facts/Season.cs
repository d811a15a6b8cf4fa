using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// A month, or a new player's first week, in which every submitted garden counts towards the next reward. The season pass adds rewards of its own, in a month
/// also an exclusive item.
sealed record Season(int Id, string Text, string Keepsake, params string[] Favourites) : Fact(Id)
{
    /// Seasons from January to December.
    static readonly Season[] all =
    [
        new(0, "Quiet Snow", "ice fountain", "Norway spruce", "snowdrop", "garden lantern, iron"),
        new(0, "Camellia Days", "camellia bower", "cyclamen", "rhododendron", "storm lantern, white"),
        new(0, "First Blossom", "cherry bench", "Yoshino cherry", "daffodil", "birdhouse, blue"),
        new(0, "Tulip Regatta", "tulip boat", "star magnolia", "tulip, mixed", "bistro set, green"),
        new(0, "Violet Walk", "wisteria swing", "lilac", "ornamental onion", "bearded iris, blue"),
        new(0, "Rose Hour", "rose swing", "climbing rose, pink", "peony", "tiered fountain, limestone"),
        new(0, "Lotus Nights", "lotus bowl", "hydrangea, blue", "fireflies", "paper lantern, white"),
        new(0, "Sunflower Fair", "sunflower cart", "black-eyed Susan", "purple coneflower", "picnic table"),
        new(0, "Grape Harvest", "vine arbour", "apple tree", "dahlia, coral", "flower barrow"),
        new(0, "Pumpkin Weeks", "pumpkin cart", "sugar maple, orange", "Japanese anemone", "fire bowl"),
        new(0, "Lantern Weeks", "lantern tree", "Japanese maple, crimson", "pampas grass", "stone lantern"),
        new(0, "Candle Fir", "candle fir", "Norway spruce", "cyclamen", "string of lamps"),
    ];

    /// Season for a new player's first week, which begins when the player joins.
    public static Season OfNewcomers { get; } = new(1, "Welcome", "", "garden rose, pink", "watering can, rose", "birdbath, limestone");

    public static IEnumerable<Season> All => all.Append(OfNewcomers);

    public static readonly TimeSpan Week = TimeSpan.FromDays(7);

    public DateTime From { get; init; }
    public DateTime Until { get; init; }

    public static Season Of(DateTime time)
    {
        var month = new DateTime(time.Year, time.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        return all[month.Month - 1] with { Id = month.Year * 100 + month.Month, From = month, Until = month.AddMonths(1) };
    }

    public static Season? Find(int id) => id == OfNewcomers.Id ? OfNewcomers
        : id / 100 is > 2000 and < 9000 && id % 100 is > 0 and <= 12 ? Of(new(id / 100, id % 100, 1, 0, 0, 0, DateTimeKind.Utc))
        : null;

    /// Seasons in the tables of a month. Those shortly before and after are included, since a game may stay open when the month ends.
    public static IEnumerable<Season> Around(DateTime month) => [OfNewcomers, .. Enumerable.Range(-1, 4).Select(away => Of(month.AddMonths(away)))];

    public bool IsOfNewcomers => Id == OfNewcomers.Id;

    /// Free rewards, followed by those of the pass.
    public RewardTrack[] Tracks =>
    [
        new(Id * 10 + 1, $"{Text}, for all", IsOfNewcomers ? Prices.FirstWeekRewards(Give(0)) : Prices.SeasonRewards(Give(0))),
        new(
            Id * 10 + 2, $"{Text}, with the pass",
            IsOfNewcomers
                ? Prices.FirstWeekPassRewards(Give(1), Give(2))
                : Prices.SeasonPassRewards(Goods.Item(Items.Of(Keepsake).Id, 1), Give(1), Give(2))),
    ];

    LineItemAdjustmentDto Give(int favourite) => Goods.Item(Items.Of(Favourites[favourite]).Id, Prices.PiecesPerPurchase);

    /// Item in the picture of the pass.
    public string Shown => IsOfNewcomers ? "climbing rose" : Keepsake;

    public string Picture => $"seasons/{Slug}";
    public string Walk => $"seasons/{Slug}-walk";
    public string Vine => $"seasons/{Slug}-vine";
    public string Beam => $"seasons/{Slug}-beam";
    public string Flower => $"seasons/{Slug}-flower";

    /// Landscape along which the rewards are lined up.
    public SeasonWalk Place => SeasonWalk.All.First(walk => walk.Name == Text);
    string Slug => Assets.Slug(Text);

    public override Words Name => Words.Of("season " + Text);
    public override DateTime? Start => IsOfNewcomers ? null : From;
    public override DateTime? End => IsOfNewcomers ? null : Until;
}
