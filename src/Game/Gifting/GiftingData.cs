using Verrow.Common.Gifting;

namespace Hollyrest;

/// The friends to whom the player can give something, or who have given him something.
public sealed class GiftingData
{
    public List<GiftingFriendDto> Dtos { get; private set; } = [];
    public List<GiftingFriendData> Friends { get; private set; } = [];

    /// Whose profile can't be had has another name for a while, and his gifts all the same.
    public async Task CreateFriendData(List<GiftingFriendDto>? dtos)
    {
        Dtos = dtos ?? [];
        List<ProfileData?> profiles = Dtos.Count > 0 && Engine.Get<UserManager>() is { } users
            ? await users.FetchProfiles([.. Dtos.Select(static dto => dto.FriendId)])
            : [];
        Friends = Dtos.ConvertAll(dto => new GiftingFriendData(dto, profiles.Find(profile => profile?.UserId == dto.FriendId) ?? Unknown(dto.FriendId)));
    }

    static ProfileData Unknown(int id)
    {
        var somebody = Engine.Get<FriendsManager>()?.Find(id)?.Profile ?? ProfileData.Default;
        somebody.UserId = id;
        return somebody;
    }

    /// The first gift of all comes from the game.
    public void SetNufData(ProfileData sender) => Friends = [new(new() { Status = GiftStatus.Claimable }, sender)];
}
