namespace Hollyrest;

/// How many gifts the big present has got, and how many fill it.
public class MonthlyLoginProgressBar : Layout
{
    const double FillSeconds = 0.75;
    const float Side = 32;

    readonly Label progressText = null!;
    readonly Box progressGround = null!, progressSlider = null!;

    /// Leaves room for the present as long as there is one.
    readonly Rectangle? content;
    float roomForPresent;

    /// It was opened.
    readonly SceneObject? checkMark;

    UserLoginRewardData? monthly;

    static UserLoginRewardData? Current => Engine.Get<LoginRewardManager>()?.MonthlyRewardData;

    public override void OnCreate() => roomForPresent = content?.OffsetMin.X ?? 0;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref monthly)) return;
        progressSlider.FillAmount = ShareOf(monthly);
        Tint(isFull: monthly.IsCompleted);
        checkMark.SafeSetActive(monthly.IsCompleted);
        content?.OffsetMin = content.OffsetMin with { X = monthly.IsCompleted ? Side : roomForPresent };
        UpdateProgressText(monthly);
    }

    static float ShareOf(UserLoginRewardData data) => data.RewardTrackData is { MaxRequiredValue: > 0 and var all, Progress: var done } ? (float)done / all : 0;

    /// White letters need the green behind them.
    void UpdateProgressText(UserLoginRewardData data)
    {
        bool isFull = data.IsClaimable || data.IsCompleted;
        var (progress, all) = (data.RewardTrackData.Progress, data.RewardTrackData.MaxRequiredValue);
        progressText.Color = Styles.Get<Color>(isFull ? "white" : "ink");
        progressText.Text = isFull ? $"{progress}/{all}" : $"<color=#{GameConstants.Colors.ToHex(Styles.Get<Color>("leafDark"))}>{progress}</color>/{all}";
        progressGround.SetEnabled(isFull);
    }

    void Tint(bool isFull) => progressSlider.Gradient = isFull ? Styles.Get<Gradient>("loudLeaf") : new([Styles.Get<Color>("ink"), Styles.Get<Color>("ink")]);

    /// As something comes to it.
    public Tween SwellTo(float scale, double seconds) => (content?.Object ?? Object).ScaleTo(scale, seconds);

    /// To what the player has by now.
    public Sequence UpdateProgressBar()
    {
        return new Sequence().Append(Look).Append(Tweens.Run(0f, 1f, FillSeconds, Fill));

        void Look()
        {
            if ((monthly = Current) is not { } now) return;
            UpdateProgressText(now);
            // This gift may fill it.
            Tint(isFull: now.IsClaimable);
        }

        void Fill(float time)
        {
            float share = monthly is null ? 0 : ShareOf(monthly);
            progressSlider.FillAmount = float.Lerp(progressSlider.FillAmount, share, time);
        }
    }
}
