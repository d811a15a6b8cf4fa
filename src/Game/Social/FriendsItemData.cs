namespace Hollyrest;

/// What friends lend, and for each item those who have it.
public sealed record FriendsItemData(List<int> ItemId, List<List<ProfileData>> UsersId)
{
    public List<ProfileData> GetLenders(int itemId) => ItemId.IndexOf(itemId) is >= 0 and var index ? UsersId[index] : [];
}
