namespace Hollyrest;

/// Progress bar of the monthly present: how many daily gifts count towards it, and how many it needs.
public class MonthlyLoginProgressBar : Layout
{
    const double FillSeconds = 0.75, TintSeconds = 0.5;
    const float Side = 32;

    readonly Label progressText = null!;
    readonly Box progressGround = null!, progressSlider = null!;

    /// The bar and its texts, inset to leave room for the present until that has been opened.
    readonly Rectangle? content;
    float roomForPresent, contentScale = 1;

    readonly Box? progressHandle;
    readonly Icon? handleMark;
    IReadOnlyList<Shadow> handleShadows = [];

    /// Progress that the bar shows, from 0 to 1.
    float share;

    UserLoginRewardData? monthly;

    static UserLoginRewardData? Current => Engine.Get<LoginRewardManager>()?.MonthlyRewardData;

    public override void OnCreate() => (roomForPresent, handleShadows) = (content?.OffsetMin.X ?? 0, progressHandle?.Shadows ?? []);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref monthly)) return;
        Tint(monthly.IsCompleted ? 1 : 0);
        share = ShareOf(monthly);
        SetContentScale(1);
        UpdateProgressText(monthly, isFull: monthly.IsCompleted);
    }

    /// The handle never leaves the bar.
    void Place(float share)
    {
        this.share = share;
        float width = progressSlider.Rectangle.Width, inset = (progressHandle?.Rectangle.Width ?? 0) / 2, end = inset + share * (width - 2 * inset);
        progressSlider.FillAmount = end / width;
        progressHandle?.Rectangle.AnchoredPosition = progressHandle.Rectangle.AnchoredPosition with { X = end };
    }

    static float ShareOf(UserLoginRewardData data) => data.RewardTrackData is { MaxRequiredValue: > 0 and var all, Progress: var done } ? (float)done / all : 0;

    /// White letters need the green behind them.
    void UpdateProgressText(UserLoginRewardData data, bool isFull)
    {
        var (progress, all) = (data.RewardTrackData.Progress, data.RewardTrackData.MaxRequiredValue);
        progressText.Color = Styles.Get<Color>(isFull ? "white" : "ink");
        progressText.Text = isFull ? $"{progress}/{all}" : $"<color=#{GameConstants.Colors.ToHex(Styles.Get<Color>("leafDark"))}>{progress}</color>/{all}";
        progressGround.SetEnabled(isFull);
    }

    /// Colours the bar: 0 is dark, 1 is the green of a full bar.
    void Tint(float green)
    {
        Color ink = Styles.Get<Color>("ink"), leaf = Styles.Get<Color>("leaf");
        var full = Styles.Get<Gradient>("loudLeaf");
        progressSlider.Gradient = full with { Colors = [.. full.Colors.Select(color => Color.Lerp(ink, color, green))] };
        IReadOnlyList<Shadow> glow = green > 0 ? [new(leaf, new(0, -5), 25)] : [];
        progressSlider.Shadows = glow;
        if (progressHandle is null) return;
        progressHandle.Color = Color.Lerp(Color.White, leaf, green);
        progressHandle.Shadows = green > 0 ? glow : handleShadows;
        handleMark?.Color = Color.Lerp(ink, Color.White, green);
    }

    /// Scales the bar and its texts within their background, for the moment in which a check mark arrives.
    public Tween AnimateContentScale(float scale, double seconds)
    {
        float? from = null;
        return Tweens.Run(0f, 1, seconds, time => SetContentScale(float.Lerp(from ??= contentScale, scale, time)));
    }

    void SetContentScale(float scale)
    {
        contentScale = scale;
        if (content is not null)
        {
            float left = monthly?.IsCompleted == true ? Side : roomForPresent, inset = (Rectangle.Width - left - Side) * (1 - 1 / scale) / 2;
            (content.OffsetMin, content.OffsetMax) = (content.OffsetMin with { X = left + inset }, content.OffsetMax with { X = -Side - inset });
            content.Object.LocalScale = new(scale);
        }
        Place(share);
    }

    public Sequence UpdateProgressBar()
    {
        float from = 0;
        return new Sequence().Append(Look).Append(Tweens.Run(0f, 1f, FillSeconds, Fill)).Join(Tweens.Run(0f, 1f, TintSeconds, TurnGreen));

        void Look()
        {
            from = share;
            if ((monthly = Current) is not { } now) return;
            UpdateProgressText(now, isFull: now.IsClaimable || now.IsCompleted);
        }

        void TurnGreen(float time)
        {
            if (monthly is { IsClaimable: true }) Tint(time);
        }

        void Fill(float time) => Place(float.Lerp(from, monthly is null ? 0 : ShareOf(monthly), time));
    }
}
