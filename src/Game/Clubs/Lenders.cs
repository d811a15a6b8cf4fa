namespace Hollyrest;

/// Combines friends and club members as lenders of items. They share one daily limit for borrowing.
sealed class Lenders(FriendsManager friends, ClubsManager clubs) : IFriendsItems
{
    public bool AreLendersLoaded => friends.AreLendersLoaded && clubs.IsClubLoaded;
    public bool HasFriends => friends.HasFriends;
    public bool HasLenders => HasFriends || clubs.MyClubItemsData is not null;
    public bool CanBorrowItems => friends.CanBorrowItems;
    public long MaxBorrowingAmountPerDay => friends.MaxBorrowingAmountPerDay;
    public long RefreshBorrowTime => friends.RefreshBorrowTime;

    public bool IsItemInMyFriendsItems(int itemId) => friends.IsItemInMyFriendsItems(itemId) || clubs.IsItemInMyClub(itemId);
    public bool IsUserMyFriend(int userId) => friends.IsUserMyFriend(userId) || clubs.IsUserInMyClub(userId);
    public ProfileData? GetLender(int userId) => friends.GetLender(userId);

    /// Friends are asked first.
    public List<ProfileData> GetLenders(int itemId) => [.. friends.GetLenders(itemId).Concat(clubs.GetLenders(itemId)).DistinctBy(static one => one.UserId)];
}
