namespace Hollyrest;

/// Animation of the level-up popup: the wreath grows, the ring fills, the title changes, and the rewards pop up.
public class LevelUpPopupAnimation : Component
{
    const double TitleDelay = 0.3, GrowthSeconds = 1.3;
    const float FirstTitleSeconds = 0.3f, SecondTitleSeconds = 0.9f;

    readonly UserLevelButton userLevelButton = null!;
    readonly Wreath wreath = null!;
    readonly CanvasGroup firstTitle = null!, secondTitle = null!;
    readonly LevelUpPopupRewardAnimation levelUpPopupRewardAnimation = null!;

    Sequence? sequence;

    /// Seconds.
    public double LevelUpPopupRewardAnimationStartTime { get; set; } = 2.4;

    public override void OnDisable() => TweenUtils.SafeKill(sequence);

    public void PlayLevelUpAnimation(int level)
    {
        TweenUtils.SafeKill(sequence);
        (firstTitle.Alpha, secondTitle.Alpha) = (1, 0);
        levelUpPopupRewardAnimation.Set();
        sequence = new Sequence()
            .Append(userLevelButton.AnimateToCurrentValuesPopup(level))
            .AppendWait(TitleDelay)
            .Append(firstTitle.FadeTo(0, FirstTitleSeconds))
            .Append(secondTitle.FadeTo(1, SecondTitleSeconds))
            .Insert(0, Tweens.Run(0f, 1f, GrowthSeconds, grown => wreath.Grown = grown).Ease(Ease.OutSine))
            .Insert(LevelUpPopupRewardAnimationStartTime, levelUpPopupRewardAnimation.Play());
        EventManager.Invoke(AudioEvent.OnLevelUpParticles);
    }
}
