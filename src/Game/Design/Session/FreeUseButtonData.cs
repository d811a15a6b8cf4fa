namespace Hollyrest;

/// An item that friends lend. The first of them is asked.
public sealed record FreeUseButtonData(ItemData ItemData, List<ProfileData> UserProfileList)
{
    /// Equality depends on the item alone, not on its lenders.
    public bool Equals(FreeUseButtonData? other) => other is not null && ItemData == other.ItemData;
    public override int GetHashCode() => ItemData.Id;
    public override string ToString() => $"{UserProfileList.Count} {ItemData}";
}
