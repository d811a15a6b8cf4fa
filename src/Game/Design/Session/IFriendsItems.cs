namespace Hollyrest;

/// What friends lend, and whether the player may borrow it now.
public interface IFriendsItems
{
    /// Whether the items of all lenders have been loaded. Until then, the borrowed items of a design aren't checked.
    bool AreLendersLoaded => true;

    bool HasFriends { get; }

    /// Whether friends, or others with the same rights, can lend items.
    bool HasLenders => HasFriends;

    bool CanBorrowItems { get; }
    long MaxBorrowingAmountPerDay { get; }

    /// When something can be borrowed again, in unix seconds.
    long RefreshBorrowTime => 0;

    bool IsItemInMyFriendsItems(int itemId);

    /// Players who lend the item. The first one is asked for it.
    List<ProfileData> GetLenders(int itemId) => [];

    /// Players who lend the item, led by the one who already lends it for this garden.
    List<ProfileData> GetLenders(int itemId, int userId) =>
        [.. GetLenders(itemId).Prepend(GetLender(userId)).OfType<ProfileData>().DistinctBy(static one => one.UserId)];

    bool IsUserMyFriend(int userId);

    /// Profile of a player who has lent something for a garden, even if that player lends other items by now.
    ProfileData? GetLender(int userId) => null;
}
