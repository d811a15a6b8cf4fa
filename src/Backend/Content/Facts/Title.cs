using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// What players may call themselves, and behind it, how they came to it.
sealed record Title(int Id, string Text) : Fact(Id)
{
    public static IReadOnlyList<Title> All { get; } =
    [
        new(1001, "Green Thumb"),
        new(1002, "Head Gardener"),
        new(1003, "Fair Judge"),
        new(1004, "Topiary Artist"),
        new(1005, "Woodland Host"),
        new(1006, "Green Captain"),
    ];

    public static LineItemAdjustmentDto Of(string text) => Goods.Some(Goods.Key(ConstTables.Titles, All.First(title => title.Text == text).Id), 1);

    /// Null where the reward is something else.
    public static Title? In(LineItemAdjustmentDto reward) => All.FirstOrDefault(title => Of(title.Text).CommodityKey == reward.CommodityKey);

    public override Words Name => Words.Of("title " + Text);
}
