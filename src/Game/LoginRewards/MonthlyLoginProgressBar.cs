namespace Hollyrest;

/// How many gifts the big present has got, and how many fill it.
public class MonthlyLoginProgressBar : Layout
{
    const double FillSeconds = 0.75;

    readonly Label progressText = null!;
    readonly Box progressSlider = null!;

    UserLoginRewardData? monthly;

    static UserLoginRewardData? Current => Engine.Get<LoginRewardManager>()?.MonthlyRewardData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref monthly)) return;
        progressSlider.FillAmount = ShareOf(monthly);
        UpdateProgressText(monthly);
    }

    static float ShareOf(UserLoginRewardData data) => data.RewardTrackData is { MaxRequiredValue: > 0 and var all, Progress: var done } ? (float)done / all : 0;

    void UpdateProgressText(UserLoginRewardData data) => progressText.Text = $"{data.RewardTrackData.Progress}<color=#5C6E5C>/{data.RewardTrackData.MaxRequiredValue}</color>";

    /// To what the player has by now.
    public Sequence UpdateProgressBar() => new Sequence().Append(() =>
    {
        if ((monthly = Current) is { } now) UpdateProgressText(now);
    }).Append(Tweens.Run(0f, 1, FillSeconds, time => progressSlider.FillAmount = float.Lerp(progressSlider.FillAmount, monthly is null ? 0 : ShareOf(monthly), time)));
}
