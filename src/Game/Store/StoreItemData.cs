using Tollmere.Transactions;

namespace Hollyrest;

/// Something that the store sells.
public sealed class StoreItemData
{
    public string Id { get; set; } = "";
    public string DisplayName { get; set; } = "";
    public List<LineItem> Costs { get; set; } = [];
    public List<LineItem> Rewards { get; set; } = [];

    public override string ToString() => $"{Id} {DisplayName}";
}
