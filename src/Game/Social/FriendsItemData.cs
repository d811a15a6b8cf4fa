namespace Hollyrest;

/// The items that friends lend, and the owners of each.
public sealed record FriendsItemData(List<int> ItemId, List<List<ProfileData>> UsersId)
{
    public List<ProfileData> GetLenders(int itemId) => ItemId.IndexOf(itemId) is >= 0 and var index ? UsersId[index] : [];
}
