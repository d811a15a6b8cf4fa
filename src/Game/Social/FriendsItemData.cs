namespace Hollyrest;

/// What friends lend, and for each item those who have it.
public sealed record FriendsItemData(List<int> ItemId, List<List<ProfileData>> UsersId);
