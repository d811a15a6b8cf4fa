namespace Hollyrest;

/// The player has a new friend: they grow beside each other. Several who were won meanwhile come together.
public class FriendRequestAcceptedPopup : Panel<FriendRequestAcceptedPopup.Data>
{
    const double Later = 0.35;

    /// Who has accepted: the player, or the friends.
    public new sealed record Data(List<ProfileData> Friends, bool IsAccepting);

    readonly Label titleLabel = null!, bodyLabel = null!;

    /// The first of each is the player's own.
    readonly List<FriendFlower> pair = [], bed = [];

    protected override void Take(Data news)
    {
        bool isOne = news.Friends.Count == 1;
        string names = string.Join(", ", news.Friends.Select(static friend => $"<b>{friend.Name}</b>"));
        titleLabel.Text = isOne ? StringConstants.Friends.YouHaveANewFriend : string.Format(StringConstants.Friends.YouHaveNewFriends, news.Friends.Count);
        bodyLabel.Text = news.IsAccepting ? $"{StringConstants.Friends.YouAcceptedARequest} {names}."
            : isOne ? $"{names} {StringConstants.Friends.HasAcceptedYourRequest}"
            : $"{StringConstants.Friends.HaveAcceptedYourRequests} {names}";
        Plant(pair, isOne ? news.Friends : null);
        Plant(bed, isOne ? null : news.Friends);
    }

    /// As many of them as there is room for.
    static void Plant(List<FriendFlower> flowers, List<ProfileData>? friends)
    {
        for (int i = 0; i < flowers.Count; i++)
        {
            flowers[i].SetActive(i <= friends?.Count);
            if (i <= friends?.Count) flowers[i].SetData(i == 0 ? GlobalData.UserData?.Profile : friends[i - 1]);
        }
    }

    public override void Open()
    {
        foreach (var flowers in (List<FriendFlower>[])[pair, bed])
            for (int i = 0; i < flowers.Count; i++) flowers[i].Grow(i * Later / (flowers.Count - 1));
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var flower in (List<FriendFlower>)[.. pair, .. bed]) flower.Clear();
    }
}
