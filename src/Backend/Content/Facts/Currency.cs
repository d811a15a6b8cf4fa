using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// What players own by the number. Its words are one and many of it; larger heaps have pictures of their own.
sealed record Currency(int Id, string Text, string Icon, string Picture, long? Cap = null) : Fact(Id)
{
    public static IReadOnlyList<Currency> All { get; } =
    [
        new(ConstCurrency.Diamonds, "diamond", "<sprite=0>", "diamond") { Heaps = [(0, "diamond"), (50, "diamonds"), (200, "pot of diamonds"), (1000, "crate of diamonds"), (5000, "barrow of diamonds")] },
        new(ConstCurrency.Cash, "coin", "<sprite=1>", "coin") { Heaps = [(0, "coin"), (500, "coins"), (3000, "pot of coins"), (10_000, "crate of coins"), (50_000, "barrow of coins")] },
        new(ConstCurrency.OTP, "tree", "<sprite=14>", "tree"),
        new(ConstCurrency.Borrowed, "borrow token", "<sprite=5>", "ticket"),
        new(ConstCurrency.RezozoReveToken, "pass token", "<sprite=5>", "ticket"),
        new(ConstCurrency.Water, "water", "<sprite=4>", "drop", Cap: Prices.MostWater) { OneMoreEvery = TimeSpan.FromMinutes(30) },
        new(ConstCurrency.Sprout, "sprout token", "<sprite=4>", "sprout"),
        new(ConstCurrency.SproutBoost, "sprout boost", "<sprite=4>", "sprout"),
        new(ConstCurrency.GuaranteeNewBoost, "new plant boost", "<sprite=9>", "new plant"),
        new(ConstCurrency.StoreXP, "experience", "<sprite=2>", "leaves"),
        new(ConstCurrency.CoopToken, "lantern token", "<sprite=5>", "lantern token"),
        new(ConstCurrency.WaterCan, "watering can", "<sprite=7>", "watering can"),
        new(ConstCurrency.GlassToken, "glass token", "<sprite=5>", "glass token"),
        new(ConstCurrency.TulipToken, "tulip token", "<sprite=5>", "tulip token"),
        new(ConstCurrency.FriendTicket, "friend ticket", "<sprite=5>", "ticket", Cap: ConstGifting.DefaultFriendTicketsCap),
        new(ConstCurrency.FriendGift, "friend gift", "\uE00C", "gift"),
        new(ConstCurrency.Spin, "spin", "<sprite=5>", "spin"),
    ];

    /// From which amount on which picture says it better.
    public (long Amount, string Picture)[] Heaps { get; init; } = [];

    /// Comes back by itself, up to the cap.
    public TimeSpan? OneMoreEvery { get; init; }

    public override Words Name => Words.Of(Text);
    public Words Plural => Words.Of(Text, 1);
}
