using Hollyrest;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// Note on the noticeboard: a neighbour's wish, its progress and its reward.
public class WishNote : Layout<WishDto>
{
    const float ArrivalDistance = 70, ArrivalSwingDegrees = 3.2f, BreezeSwingDegrees = 0.9f;
    const double ArrivalSeconds = 0.45, FadeSeconds = 0.25, SwingSeconds = 2.4, GrowthSeconds = 0.8;

    readonly SceneObject paper = null!;
    readonly CanvasGroup group = null!;
    readonly ImageLoader photo = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!, wishLabel = null!, doneLabel = null!, thanksLabel = null!, rewardLabel = null!;
    readonly Twig twig = null!;

    /// Progress, the hint for a wish with a single step, and the thanks. Only one of them is visible.
    readonly SceneObject steps = null!, once = null!, thanks = null!;

    /// Background and check mark of a granted wish.
    readonly List<SceneObject> grantedMarks = [];

    Sequence? motion;
    Tween? growth;

    /// Rotation in degrees, so that the notes look pinned by hand.
    public float Tilt { get; set; }

    protected override void Take(WishDto wish)
    {
        bool isOpen = wish.State == WishState.Open, hasSteps = wish.Count > 1;
        (face.Seed, nameLabel.Text, wishLabel.Text) = ($"{wish.Neighbour?.Id}", wish.Neighbour?.DisplayName ?? "", wish.Text ?? "");
        if (wish.Neighbour is { } neighbour) GameConstants.Images.SetUserProfileImage(neighbour.Id, neighbour.UserPicture?.Medium, photo);
        (steps.ActiveSelf, once.ActiveSelf, thanks.ActiveSelf) = (isOpen && hasSteps, isOpen && !hasSteps, !isOpen);
        grantedMarks.ForEach(sign => sign.ActiveSelf = !isOpen);
        doneLabel.Text = string.Format(StringConstants.Noticeboard.Done, wish.Done, wish.Count);
        thanksLabel.Text = wish.State switch
        {
            WishState.Granted => StringConstants.Noticeboard.Granted,
            WishState.Thanked => StringConstants.Noticeboard.Thanked,
            _ => StringConstants.Noticeboard.Paid,
        };
        rewardLabel.Text = wish.Reward is { } reward ? TextFormat.ToCurrencyValue(StoreUtilities.ToLineItem(reward)) : "";
        growth?.Kill();
        growth = Tweens.To(() => twig.FillAmount, value => twig.FillAmount = value, (float)wish.Done / Math.Max(1, wish.Count), GrowthSeconds).With(this);
    }

    /// Slides the note up to its pin, where it swings until it comes to rest.
    public void Arrive(double delay)
    {
        StopSwinging();
        (group.Alpha, twig.FillAmount) = (0, 0);
        paper.Rectangle!.AnchoredPosition = new(0, -ArrivalDistance);
        motion = new Sequence().Insert(delay, group.FadeTo(1, FadeSeconds)).Insert(delay, paper.SlideToY(0, ArrivalSeconds).Ease(Ease.OutCubic))
            .Insert(delay + FadeSeconds, paper.Wobble(new(0, 0, ArrivalSwingDegrees), SwingSeconds, swings: 7)).With(this);
    }

    public void Sway()
    {
        if (motion is { IsPlaying: true }) return;
        StopSwinging();
        motion = new Sequence().Append(paper.Wobble(new(0, 0, Tilt > 0 ? BreezeSwingDegrees : -BreezeSwingDegrees), SwingSeconds, swings: 4)).With(this);
    }

    void StopSwinging()
    {
        TweenUtils.SafeKill(motion);
        paper.LocalAngles = new(0, 0, Tilt);
    }

    public void OnPressed()
    {
        if (Shown is not null) Object.Above<NoticeboardPopup>()?.Follow(Shown);
    }
}
