using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// What players may call themselves, and behind it, how they came to it. Picture is a thing that stands for it.
sealed record Title(int Id, string Text, string Picture) : Fact(Id)
{
    public static IReadOnlyList<Title> All { get; } =
    [
        new(1001, "Green Thumb", "sprout"),
        new(1002, "Head Gardener", "flower barrow"),
        new(1003, "Fair Judge", "laurel"),
        new(1004, "Topiary Artist", "peacock in bloom"),
        new(1005, "Woodland Host", "stag in bloom"),
        new(1006, "Green Captain", "whale in bloom"),
    ];

    public static LineItemAdjustmentDto Of(string text) => Goods.Some(Goods.Key(ConstTables.Titles, All.First(title => title.Text == text).Id), 1);

    /// Null where the reward is something else.
    public static Title? In(LineItemAdjustmentDto reward) => All.FirstOrDefault(title => Of(title.Text).CommodityKey == reward.CommodityKey);

    public override Words Name => Words.Of("title " + Text);
}
