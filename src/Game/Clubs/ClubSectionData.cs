namespace Hollyrest;

/// Clubs that the player may join.
public sealed record AvailableClubsSectionData(List<ClubData> AvailableClubs);

/// Somebody in the player's club. Whoever has the most experience is the first.
public sealed record ClubUserProfileData(int UserId, int ClubRank);

/// The player's club, and what stands on its shelves.
public sealed record ClubHeaderData(ClubData ClubData, List<(ItemData Item, ProfileData Owner)> Shelves, bool ShowFreeUsesLabel = false)
{
    /// The same club, whatever else was fetched anew.
    public bool Equals(ClubHeaderData? other) => other is not null && ClubData.Id == other.ClubData.Id && Shelves.SequenceEqual(other.Shelves);
    public override int GetHashCode() => ClubData.Id.GetHashCode();
}
