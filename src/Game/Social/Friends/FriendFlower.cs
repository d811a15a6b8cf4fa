namespace Hollyrest;

/// A player in the flower bed of friends: a flower with the player's face. An empty place is a bud, which opens the search for friends.
public class FriendFlower : Layout
{
    /// Colours of the player's own petals.
    const string Own = "#F08BA2 #FFD3DB #B8335E";

    const double StalkSeconds = 0.4, PetalSeconds = 0.5;
    const float Turn = 20, MaxNameFontSize = 25, MinNameFontSize = 20, LettersAtMaxFontSize = 8;

    readonly Corolla corolla = null!;
    readonly UserProfileGroup face = null!;
    readonly SceneObject bud = null!, plant = null!;
    readonly Label nameLabel = null!;
    readonly Box sign = null!;

    ProfileData? profile;

    /// The data is the profile of any player, or null for an empty place.
    public override void SetData(object? data)
    {
        base.SetData(data);
        profile = data as ProfileData;
        bool isOwn = profile is not null && profile.UserId == GlobalData.UserId;
        bud.ActiveSelf = profile is null;
        corolla.SetActive(profile is not null);
        face.SetActive(profile is not null);
        sign.SetActive(profile is not null);
        if (profile is null) return;
        if (isOwn) corolla.Sort = Own;
        else corolla.Seed = $"{profile.UserId}";
        face.SetData(profile);
        nameLabel.Text = isOwn ? StringConstants.Friends.You : profile.Name.Split(' ')[0];
        nameLabel.Size = Math.Clamp(MaxNameFontSize * LettersAtMaxFontSize / Math.Max(1, nameLabel.Text.Length), MinNameFontSize, MaxNameFontSize);
        (nameLabel.Color, sign.Color) = (Styles.Get<Color>(isOwn ? "white" : "ink"), Styles.Get<Color>(isOwn ? "leafDark" : "white"));
    }

    /// Animates the growth: first the stalk, then the petals. The delay is in seconds.
    public void Grow(double delay)
    {
        plant.LocalScale = new(1, 0, 1);
        _ = new Sequence().AppendWait(delay).Append(plant.ScaleTo(1, StalkSeconds).Ease(Ease.OutBack)).With(this);
        foreach (var part in (IHasSceneObject[])[corolla, face])
        {
            part.Object.LocalScale = default;
            _ = new Sequence().AppendWait(delay + StalkSeconds / 2).Append(part.ScaleTo(1, PetalSeconds).Ease(Ease.OutBack)).With(this);
        }
        corolla.Object.LocalAngles = new(0, 0, Turn);
        _ = new Sequence().AppendWait(delay + StalkSeconds / 2).Append(corolla.Object.RotateLocalTo(default, PetalSeconds)).With(this);
    }

    public void OnPressed()
    {
        if (profile is null) FriendsManager.OpenSearchPopup(true);
        else if (profile.UserId != GlobalData.UserId) FriendsManager.GoToProfileScreen(profile.UserId);
        else
        {
            CanvasManager.Instance?.LeavePopups();
            // On the player's own profile, the footer's button would switch to the next tab.
            if (CanvasManager.Instance?.TopScreen?.Get<ProfileScreen>() is not { IsViewingMyself: true })
                EventManager.Invoke(InputEvent.OnFooterPressed, "ProfileScreen");
        }
    }

    public override void Clear()
    {
        base.Clear();
        face.Clear();
        profile = null;
    }
}
