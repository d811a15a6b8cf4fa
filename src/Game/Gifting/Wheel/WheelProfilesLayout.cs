namespace Hollyrest;

/// The friends whose gifts have filled the bar.
public class WheelProfilesLayout : Layout
{
    readonly List<UserProfileGroup> profileCircles = [];

    /// Stands for the game, whose gift turns the first wheel.
    readonly ImageLoader profileCircleNUF = null!;
    readonly Label label = null!;

    /// Takes their profiles.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var friends = data as List<ProfileData> ?? [];
        bool isFirst = friends is [{ UserId: 0 }];
        for (int i = 0; i < profileCircles.Count; i++)
        {
            var friend = isFirst ? null : friends.ElementAtOrDefault(i);
            profileCircles[i].SetActive(friend is not null);
            if (friend is not null) profileCircles[i].SetData(friend);
        }
        profileCircleNUF.SetActive(isFirst);
        profileCircleNUF.SetData(isFirst ? GiftingManager.HollyrestImage : null);
        label.Text = friends.Count == 0 ? ""
            : friends.Count == 1 ? StringConstants.Gifting.FriendsHelpedSpinSingular
            : StringConstants.Gifting.FriendsHelpedSpinPlural;
        if (friends.Count > 0) Get<UIAnalytics>()?.Tell();
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var circle in profileCircles) circle.Clear();
        profileCircleNUF.Clear();
    }
}
