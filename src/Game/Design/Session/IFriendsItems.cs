namespace Hollyrest;

/// What friends lend, and whether the player may borrow it now.
public interface IFriendsItems
{
    bool HasFriends { get; }
    bool CanBorrowItems { get; }
    long MaxBorrowingAmountPerDay { get; }

    bool IsItemInMyFriendsItems(int itemId);
    bool IsUserMyFriend(int userId);
}
