using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Content;

/// A title that players can show beside their name. Its second text says how it is earned, and Picture is the model that represents it.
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

    public static Title? In(LineItemAdjustmentDto reward) => All.FirstOrDefault(title => Of(title.Text).CommodityKey == reward.CommodityKey);

    public override Words Name => Words.Of("title " + Text);
}
