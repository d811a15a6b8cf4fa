namespace Hollyrest;

/// Two players are friends: they grow beside each other.
public class FriendRequestAcceptedPopup : Panel<FriendRequestAcceptedPopup.Data>
{
    const double Later = 0.35;

    /// Who has accepted: the player, or the friend.
    public new sealed record Data(ProfileData Profile, bool IsAccepting);

    readonly Label bodyLabel = null!;
    readonly FriendFlower own = null!, friend = null!;

    protected override void Take(Data news)
    {
        string name = $"<b>{news.Profile.Name}</b>";
        bodyLabel.Text = news.IsAccepting
            ? $"{StringConstants.Friends.YouAcceptedARequest} {name}."
            : $"{name} {StringConstants.Friends.HasAcceptedYourRequest}";
        own.SetData(GlobalData.UserData?.Profile);
        friend.SetData(news.Profile);
    }

    public override void Open()
    {
        own.Grow(0);
        friend.Grow(Later);
    }

    public override void Clear()
    {
        base.Clear();
        own.Clear();
        friend.Clear();
    }
}
