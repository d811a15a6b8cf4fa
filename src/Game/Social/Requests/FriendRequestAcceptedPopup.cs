namespace Hollyrest;

/// Celebrates a new friend: the flowers of both players grow side by side.
public class FriendRequestAcceptedPopup : Panel<FriendRequestAcceptedPopup.Data>
{
    const double Later = 0.35;

    /// IsAccepting: whether the player has accepted the request, and not the friend.
    public new sealed record Data(ProfileData Profile, bool IsAccepting);

    readonly Label bodyLabel = null!;

    /// The first is the player's own.
    readonly List<FriendFlower> flowers = [];

    protected override void Take(Data news)
    {
        string name = $"<b>{news.Profile.Name}</b>";
        bodyLabel.Text = news.IsAccepting
            ? $"{StringConstants.Friends.YouAcceptedARequest} {name}."
            : $"{name} {StringConstants.Friends.HasAcceptedYourRequest}";
        flowers[0].SetData(GlobalData.UserData?.Profile);
        flowers[1].SetData(news.Profile);
    }

    public override void Open()
    {
        for (int i = 0; i < flowers.Count; i++) flowers[i].Grow(i * Later);
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var flower in flowers) flower.Clear();
    }
}
