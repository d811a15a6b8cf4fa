using System.Text;

namespace Hollyrest;

/// The friends whose gifts have filled the bar.
public class WheelProfilesLayout : Layout
{
    const double Seconds = 1, LetterDelay = 0.025, CircleDelay = 0.1, LeaveSeconds = 0.6, LeaveDelay = 0.05;

    readonly List<UserProfileGroup> profileCircles = [];

    /// Stands for the game, whose gift turns the first wheel.
    readonly ImageLoader profileCircleNUF = null!;
    readonly Label label = null!;

    string words = "";

    IEnumerable<Component> Circles => profileCircles.Append<Component>(profileCircleNUF).Where(static circle => circle.Object.ActiveSelf);

    /// Takes a list of the friends' profiles.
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
        label.Text = words = friends.Count == 0 ? ""
            : friends.Count == 1 ? StringConstants.Gifting.FriendsHelpedSpinSingular
            : StringConstants.Gifting.FriendsHelpedSpinPlural;
        if (friends.Count > 0) Get<UIAnalytics>()?.Send();
    }

    /// Lets the friends appear one after the other, while the text fades in letter by letter.
    public Sequence AppearWithText()
    {
        float seconds = (float)(words.Length * LetterDelay + Seconds);
        // Leave has faded the label out.
        label.Color = label.Color with { A = 1 };
        FadeInLetters(0);
        return Gather(hasWords: true).Insert(0, Tweens.Run(0f, seconds, seconds, FadeInLetters).Ease(Ease.Linear));
    }

    /// Lets the friends appear one after the other.
    public Sequence Gather(bool hasWords = false)
    {
        label.SetActive(hasWords);
        var coming = new Sequence();
        foreach (var (i, circle) in Circles.ToList().Index())
        {
            circle.Object.LocalScale = default;
            coming.Insert(i * CircleDelay, circle.ScaleTo(1, Seconds).Ease(Ease.OutBack));
        }
        return coming;
    }

    public Sequence Leave()
    {
        var leaving = new Sequence().Insert(0, Tweens.Run(1f, 0f, Seconds, alpha => label.Color = label.Color with { A = alpha }));
        foreach (var (i, circle) in Circles.ToList().Index()) leaving.Insert(i * LeaveDelay, circle.ScaleTo(0, LeaveSeconds));
        return leaving;
    }

    void FadeInLetters(float time)
    {
        var text = new StringBuilder();
        for (int i = 0; i < words.Length; i++)
        {
            int alpha = (int)(255 * Math.Clamp((time - i * LetterDelay) / Seconds, 0, 1));
            text.Append($"<color=#{GameConstants.Colors.ToHex(label.Color)}{alpha:X2}>{words[i]}</color>");
        }
        label.Text = text.ToString();
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var circle in profileCircles) circle.Clear();
        profileCircleNUF.Clear();
    }
}
