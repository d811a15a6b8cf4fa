namespace Hollyrest;

/// A wheel, and the friends whose gifts have filled it.
public sealed record GiftingWheelScreenData(SpinStatusData SpinStatusData, List<ProfileData> ContributorFriendProfiles);
