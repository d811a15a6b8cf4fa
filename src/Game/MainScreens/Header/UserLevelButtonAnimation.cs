namespace Hollyrest;

/// Fills a level's ring as experience comes in, and greets a new level.
public class UserLevelButtonAnimation : Component
{
    const float HeaderSeconds = 0.5f, GlowAlpha = 0.4f, PauseBeforeRest = 1.5f, RestSeconds = 1, PopupPause = 0.4f, RaisedPause = 0.3f, RollsBeforeRisen = 0.25f;

    readonly SceneObject userLevelCircle = null!;
    readonly Box ground = null!;
    readonly CanvasGroup? levelUpGlow;
    readonly Particles? particles;

    /// Around a new level in its popup.
    readonly Particles? lingering;

    readonly LevelCarousel? levelCarousel;

    IReadOnlyList<Shadow> shadows = [];
    Sequence? remainingXpSequence;

    UserLevelButton UserLevelButton { get; set; } = null!;

    public bool IsFilling => remainingXpSequence is { IsPlaying: true };

    // Seconds, and the scale in between: in popups the level is lifted to be changed.
    public float RiseDuration { get; set; } = 0.4f;
    public float FallDuration { get; set; } = 0.25f;
    public float GrowScale { get; set; } = 1.3f;
    public float Duration { get; set; } = 1;

    /// From the start: effects lift the ring out of its button.
    public override void OnCreate() => (UserLevelButton, shadows) = (Object.Above<UserLevelButton>()!, ground.Shadows);

    public override void OnDisable()
    {
        TweenUtils.SafeKill(remainingXpSequence);
        (ground.Shadows, userLevelCircle.LocalScale) = (shadows, System.Numerics.Vector3.One);
    }

    /// Of a coin that is lifted.
    void DeepenShadow() => ground.Shadows = [new(shadows[0].Color.WithAlpha(170 / 255f), new(5, -5), 30)];

    public Sequence DoHeaderAnimation(UserLevelButtonData? data)
    {
        var (level, progress) = Read(data);
        bool isNewLevel = level != UserLevelButton.Level;
        var sequence = new Sequence().Append(FillTo(isNewLevel ? 1 : progress, HeaderSeconds));
        if (isNewLevel) sequence.Append(() => Greet(level, progress));
        return sequence
            .Insert(0, levelUpGlow?.FadeTo(GlowAlpha, HeaderSeconds))
            .Insert(HeaderSeconds, levelUpGlow?.FadeTo(0, isNewLevel ? HeaderSeconds : 2 * HeaderSeconds))
            .Insert(0, static () => AudioControllerUtils.GetShimmerRewardTypeAudio(FlyUpRewardType.XP)?.Invoke());
    }

    /// Up to one level, though there may be more to come.
    public Sequence DoPopupAnimation(UserLevelButtonData? data, int level)
    {
        var (reached, progress) = Read(data);
        if (reached > level) progress = 1;
        return new Sequence()
            .AppendWait(PopupPause)
            .Append(FillTo(1, Duration))
            .Append(DeepenShadow)
            .Append(userLevelCircle.ScaleTo(GrowScale, RiseDuration))
            .Insert(PopupPause + Duration + RiseDuration - RollsBeforeRisen, levelCarousel?.PlayAnimation(level))
            .AppendWait(RaisedPause)
            .Append(userLevelCircle.ScaleTo(1, FallDuration).Ease(Ease.InQuad))
            .Join(levelCarousel?.Shrink(FallDuration))
            .Append(() => ground.Shadows = shadows)
            .Append(() => Greet(level, progress))
            .Append(() => lingering?.Play());
    }

    static (int Level, float Progress) Read(UserLevelButtonData? data)
    {
        long experience = data?.PlayerXpState?.Xp ?? 0;
        return (UserLevelUtils.GetLevel(experience), UserLevelUtils.GetProgress(experience));
    }

    /// The rest of the experience follows when the player has seen the new level.
    void Greet(int level, float progress)
    {
        particles?.Play();
        (UserLevelButton.Level, UserLevelButton.Fill) = (level, 0);
        levelCarousel?.Clear();
        TweenUtils.SafeKill(remainingXpSequence);
        remainingXpSequence = new Sequence().AppendWait(PauseBeforeRest).Append(FillTo(progress, RestSeconds));
    }

    Tween FillTo(float fill, float seconds) => Tweens.To(() => UserLevelButton.Fill, value => UserLevelButton.Fill = value, fill, seconds).With(this);
}
