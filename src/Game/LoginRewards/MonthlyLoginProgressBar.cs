namespace Hollyrest;

/// How many gifts the big present has got, and how many fill it.
public class MonthlyLoginProgressBar : Layout
{
    const double FillSeconds = 0.75;
    const float Side = 32;

    readonly Label progressText = null!;
    readonly Box progressSlider = null!;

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
        progressSlider.Gradient = Styles.Get<Gradient>(monthly.IsCompleted ? "loudLeaf" : "loudBloom");
        checkMark.SafeSetActive(monthly.IsCompleted);
        content?.OffsetMin = content.OffsetMin with { X = monthly.IsCompleted ? Side : roomForPresent };
        UpdateProgressText(monthly);
    }

    static float ShareOf(UserLoginRewardData data) => data.RewardTrackData is { MaxRequiredValue: > 0 and var all, Progress: var done } ? (float)done / all : 0;

    void UpdateProgressText(UserLoginRewardData data)
    {
        string all = $"/{data.RewardTrackData.MaxRequiredValue}";
        progressText.Text = $"{data.RewardTrackData.Progress}{(data.IsCompleted ? all : $"<color=#5C6E5C>{all}</color>")}";
    }

    /// To what the player has by now.
    public Sequence UpdateProgressBar()
    {
        return new Sequence().Append(Look).Append(Tweens.Run(0f, 1f, FillSeconds, Fill));

        void Look()
        {
            if ((monthly = Current) is not { } now) return;
            UpdateProgressText(now);
            // This gift fills it.
            if (now.IsClaimable) progressSlider.Gradient = Styles.Get<Gradient>("loudLeaf");
        }

        void Fill(float time)
        {
            float share = monthly is null ? 0 : ShareOf(monthly);
            progressSlider.FillAmount = float.Lerp(progressSlider.FillAmount, share, time);
        }
    }
}
