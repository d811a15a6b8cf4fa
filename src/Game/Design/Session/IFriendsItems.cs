namespace Hollyrest;

/// What friends lend, and whether the player may borrow it now.
public interface IFriendsItems
{
    /// Whether all have answered who may lend something. Until then, nothing that was borrowed goes back.
    bool IsKnown => true;

    bool HasFriends { get; }

    /// Friends, or others who lend as they do.
    bool HasLenders => HasFriends;

    bool CanBorrowItems { get; }
    long MaxBorrowingAmountPerDay { get; }

    /// When something can be borrowed again, in unix seconds.
    long RefreshBorrowTime => 0;

    bool IsItemInMyFriendsItems(int itemId);

    /// Those who have it, the one who is asked first.
    List<ProfileData> GetLenders(int itemId) => [];

    /// Before all others stands whoever lends it for the garden already.
    List<ProfileData> GetLenders(int itemId, int userId) =>
        [.. GetLenders(itemId).Prepend(GetLender(userId)).OfType<ProfileData>().DistinctBy(static one => one.UserId)];

    bool IsUserMyFriend(int userId);

    /// Whoever has lent something for a garden, though he may lend other things by now.
    ProfileData? GetLender(int userId) => null;
}
