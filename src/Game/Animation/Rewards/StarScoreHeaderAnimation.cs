namespace Hollyrest;

/// Stars have arrived at the player's score: the icon swells and shines while the number counts up.
public class StarScoreHeaderAnimation : Component
{
    const int Steps = 5;
    const double StepSeconds = 0.05;

    readonly SceneObject animationTransform = null!;
    readonly CanvasGroup shineCanvasGroup = null!;
    readonly Particles particleSystem = null!;
    readonly Label scoreText = null!;

    // Seconds.
    public float GrowDuration { get; set; } = 0.2f;
    public float StayDuration { get; set; } = 0.4f;
    public float ShrinkDuration { get; set; } = 0.3f;

    public float TargetIconScale { get; set; } = 1.5f;
    public float TargetTextScale { get; set; } = 1.2f;
    public float TargetShineScale { get; set; } = 1.5f;

    /// At its end, the sequence notifies the views that show the player's profile.
    public Sequence FullSequence(double oldScore, double newScore)
    {
        var all = new Sequence().With(this).Then(static () => GlobalData.UserData?.Profile?.RaiseChanged());
        if (newScore <= oldScore) return all.Insert(0, () => Write(newScore));
        for (int i = 0; i < Steps; i++)
        {
            double score = oldScore + (newScore - oldScore) * (i + 1) / Steps;
            all.Insert(i * StepSeconds, () => Write(score));
        }
        return all.Insert(0, Pulse(animationTransform, TargetIconScale)).Insert(0, Pulse(scoreText.Object, TargetTextScale)).Insert(0, Shine());
    }

    void Write(double score) => scoreText.Text = TextFormat.ToStarsScore(score);

    Sequence Pulse(SceneObject item, float scale) =>
        new Sequence().Append(item.ScaleTo(scale, GrowDuration)).AppendWait(StayDuration).Append(item.ScaleTo(1, ShrinkDuration));

    Sequence Shine() => new Sequence()
        .Insert(0, shineCanvasGroup.FadeTo(1, GrowDuration))
        .Insert(0, shineCanvasGroup.ScaleTo(TargetShineScale, GrowDuration))
        .Append(() =>
        {
            particleSystem.Play();
            EventManager.Invoke(AudioEvent.OnCollectStarsShimmer);
        })
        .Insert(GrowDuration, shineCanvasGroup.FadeTo(0, ShrinkDuration))
        .Insert(GrowDuration, shineCanvasGroup.ScaleTo(1, ShrinkDuration))
        .AppendWait(StayDuration)
        .Append(particleSystem.Stop);
}
