using Verrow.Common.Gifting;

namespace Hollyrest;

/// The player's friends with the state of the gifts between them.
public sealed class GiftingData
{
    public List<GiftingFriendDto> Dtos { get; private set; } = [];
    public List<GiftingFriendData> Friends { get; private set; } = [];

    /// Loads the friends' profiles. A friend whose profile can't be fetched is still listed, with the one from the list of friends or a default one.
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

    /// Tutorial: the only entry is a gift from the game itself.
    public void SetNufData(ProfileData sender) => Friends = [new(new() { Status = GiftStatus.Claimable }, sender)];
}
