namespace Hollyrest;

/// Animates a UserLevelButton: fills its ring with new experience points and celebrates a new level.
public class UserLevelButtonAnimation : Component
{
    const float HeaderSeconds = 0.5f, GlowAlpha = 0.4f, RemainingXpDelay = 1.5f, RemainingXpSeconds = 1,
        PopupDelay = 0.4f, FallDelay = 0.3f, RollLeadSeconds = 0.25f;

    readonly SceneObject userLevelCircle = null!;
    readonly Box ground = null!;
    readonly CanvasGroup? levelUpGlow;
    readonly Particles? particles;

    /// Particles that stay around the new level in the level-up popup.
    readonly Particles? lingeringParticles;

    readonly LevelCarousel? levelCarousel;

    IReadOnlyList<Shadow> shadows = [];
    Sequence? remainingXpSequence;

    UserLevelButton UserLevelButton { get; set; } = null!;

    public bool IsFilling => remainingXpSequence is { IsPlaying: true };

    // Timing of the animation in the level-up popup, in seconds. GrowScale is the ring's scale while the number changes.
    public float RiseDuration { get; set; } = 0.4f;
    public float FallDuration { get; set; } = 0.25f;
    public float GrowScale { get; set; } = 1.3f;
    public float Duration { get; set; } = 1;

    /// Looks the button up at once, because effects move this object to another parent later.
    public override void OnCreate() => (UserLevelButton, shadows) = (Object.Above<UserLevelButton>()!, ground.Shadows);

    public override void OnDisable()
    {
        TweenUtils.SafeKill(remainingXpSequence);
        (ground.Shadows, userLevelCircle.LocalScale) = (shadows, System.Numerics.Vector3.One);
    }

    void DeepenShadow() => ground.Shadows = [new(shadows[0].Color.WithAlpha(170 / 255f), new(5, -5), 30)];

    public Sequence DoHeaderAnimation(UserLevelButtonData? data)
    {
        var (level, progress) = Read(data);
        bool isNewLevel = level != UserLevelButton.Level;
        var sequence = new Sequence().Append(FillTo(isNewLevel ? 1 : progress, HeaderSeconds));
        if (isNewLevel) sequence.Append(() => ShowNewLevel(level, progress));
        return sequence
            .Insert(0, levelUpGlow?.FadeTo(GlowAlpha, HeaderSeconds))
            .Insert(HeaderSeconds, levelUpGlow?.FadeTo(0, isNewLevel ? HeaderSeconds : 2 * HeaderSeconds))
            .Insert(0, static () => AudioControllerUtils.GetShimmerRewardTypeAudio(FlyUpRewardType.XP)?.Invoke());
    }

    /// Animates the step to one level. With further levels to come, the ring ends up full.
    public Sequence DoPopupAnimation(UserLevelButtonData? data, int level)
    {
        var (reached, progress) = Read(data);
        if (reached > level) progress = 1;
        return new Sequence()
            .AppendWait(PopupDelay)
            .Append(FillTo(1, Duration))
            .Append(DeepenShadow)
            .Append(userLevelCircle.ScaleTo(GrowScale, RiseDuration))
            .Insert(PopupDelay + Duration + RiseDuration - RollLeadSeconds, levelCarousel?.PlayAnimation(level))
            .AppendWait(FallDelay)
            .Append(userLevelCircle.ScaleTo(1, FallDuration).Ease(Ease.InQuad))
            .Join(levelCarousel?.Shrink(FallDuration))
            .Append(() => ground.Shadows = shadows)
            .Append(() => ShowNewLevel(level, progress))
            .Append(() => lingeringParticles?.Play());
    }

    static (int Level, float Progress) Read(UserLevelButtonData? data)
    {
        long experience = data?.PlayerXpState?.Xp ?? 0;
        return (UserLevelUtils.GetLevel(experience), UserLevelUtils.GetProgress(experience));
    }

    /// Shows the new level with an empty ring, which fills with the remaining experience points after a pause.
    void ShowNewLevel(int level, float progress)
    {
        particles?.Play();
        (UserLevelButton.Level, UserLevelButton.Fill) = (level, 0);
        levelCarousel?.Clear();
        TweenUtils.SafeKill(remainingXpSequence);
        remainingXpSequence = new Sequence().AppendWait(RemainingXpDelay).Append(FillTo(progress, RemainingXpSeconds));
    }

    Tween FillTo(float fill, float seconds) => Tweens.To(() => UserLevelButton.Fill, value => UserLevelButton.Fill = value, fill, seconds).With(this);
}
