using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// A commodity that players own as an amount, such as coins or water. Its texts are the singular and the plural.
sealed record Currency(int Id, string Text, string Icon, string Picture, long? Cap = null) : Fact(Id)
{
    public static IReadOnlyList<Currency> All { get; } =
    [
        new(ConstCurrency.Diamonds, "diamond", "<sprite=0>", "gem, violet")
        {
            PicturesByAmount = [(0, "gem, violet"), (50, "gem, heap"), (200, "gem, pot"), (1000, "gem, crate"), (5000, "gem, barrow")],
        },
        new(ConstCurrency.Cash, "coin", "<sprite=1>", "coin, one")
        {
            PicturesByAmount = [(0, "coin, one"), (500, "coin, heap"), (3000, "coin, pot"), (10_000, "coin, crate"), (50_000, "coin, barrow")],
        },
        new(ConstCurrency.OTP, "tree", "<sprite=14>", "sapling"),
        new(ConstCurrency.Borrowed, "borrow token", "<sprite=43>", "ticket"),
        new(ConstCurrency.RezozoReveToken, "pass token", "<sprite=43>", "ticket"),
        new(ConstCurrency.Water, "water", "<sprite=4>", "drop", Cap: Prices.MaxWater) { RechargeTime = TimeSpan.FromMinutes(30) },
        new(ConstCurrency.Sprout, "sprout token", "<sprite=44>", "sprout"),
        new(ConstCurrency.SproutBoost, "sprout boost", "<sprite=44>", "sprout"),
        new(ConstCurrency.GuaranteeNewBoost, "new plant boost", "<sprite=45>", "tulip, yellow"),
        new(ConstCurrency.StoreXP, "experience", "<sprite=2>", "leaves"),
        new(ConstCurrency.CoopToken, "clipper", "<sprite=40>", "clipper"),
        new(ConstCurrency.WaterCan, "watering can", "<sprite=7>", "watering can, teal"),
        new(ConstCurrency.GlassToken, "anchor", "<sprite=42>", "anchor"),
        new(ConstCurrency.TulipToken, "mushroom", "<sprite=41>", "mushroom"),
        new(ConstCurrency.FriendTicket, "friend ticket", "<sprite=43>", "ticket", Cap: Prices.TicketsForWheel),
        new(ConstCurrency.FriendGift, "friend gift", "\uE00C", "present, rose", Cap: Prices.MaxGifts),
        new(ConstCurrency.Spin, "spin", "<sprite=46>", "prize wheel"),
    ];

    public static Currency Find(int id) => All.First(currency => currency.Id == id);

    /// Pictures for larger amounts, each with the lowest amount that it stands for.
    public (long Amount, string Picture)[] PicturesByAmount { get; init; } = [];

    /// Time in which one unit recharges, up to the cap. Null if nothing does.
    public TimeSpan? RechargeTime { get; init; }

    public override Words Name => Words.Of(Text);
    public Words Plural => Words.Of(Text, 1);
}
