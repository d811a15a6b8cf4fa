namespace Hollyrest;

/// Clubs that the player may join.
public sealed record AvailableClubsSectionData(List<ClubData> AvailableClubs);

/// A member of the player's club. ClubRank is 1 for the member with the most experience.
public sealed record ClubUserProfileData(int UserId, int ClubRank);

/// The player's club, and the items that its header shows.
public sealed record ClubHeaderData(ClubData ClubData, List<(ItemData Item, ProfileData Owner)> Shelves, bool ShowFreeUsesLabel = false)
{
    /// Equal for the same club and items, so that the list keeps the header's view when it is filled again.
    public bool Equals(ClubHeaderData? other) => other is not null && ClubData.Id == other.ClubData.Id && Shelves.SequenceEqual(other.Shelves);
    public override int GetHashCode() => ClubData.Id.GetHashCode();
}
