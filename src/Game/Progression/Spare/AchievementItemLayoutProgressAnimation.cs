namespace Hollyrest;

/// Animates an achievement to its next step: the ring continues from its current fill, and new texts fade in over the old ones.
public class AchievementItemLayoutProgressAnimation : Layout
{
    const double RingDelay = 0.5;

    readonly RadialProgressBarGeneric radialProgressBar = null!;
    readonly Label? newProgressText, newTitleText;
    readonly CanvasGroup progressTextCanvasGroup = null!, newProgressTextCanvasGroup = null!, titleTextCanvasGroup = null!, newTitleTextCanvasGroup = null!,
        checkmarkCanvasGroup = null!;

    AchievementItemData? itemData;
    Sequence? sequence;

    public float Duration { get; set; } = 0.5f;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref itemData)) checkmarkCanvasGroup.Alpha = 1;
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(sequence);
        progressTextCanvasGroup.Alpha = titleTextCanvasGroup.Alpha = 1;
        newProgressTextCanvasGroup.Alpha = newTitleTextCanvasGroup.Alpha = checkmarkCanvasGroup.Alpha = 0;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(sequence);
    }

    /// A completed achievement gets a check mark instead of new texts.
    public Sequence ResetProgressSequence()
    {
        sequence = new Sequence();
        if (itemData is null) return sequence;
        int words = itemData.IsCompleted ? 0 : 1;
        sequence.Insert(0, SetNewLabels)
            .Insert(0, progressTextCanvasGroup.FadeTo(0, Duration)).Insert(0, titleTextCanvasGroup.FadeTo(0, Duration))
            .Insert(0, newProgressTextCanvasGroup.FadeTo(words, Duration)).Insert(0, newTitleTextCanvasGroup.FadeTo(words, Duration))
            .Insert(RingDelay, Tweens.Run(radialProgressBar.Fill, itemData.Progress, Duration, fill => radialProgressBar.Fill = (float)fill));
        return itemData.IsCompleted ? sequence.Insert(0, checkmarkCanvasGroup.FadeTo(1, Duration)) : sequence;
    }

    void SetNewLabels()
    {
        if (itemData is null) return;
        newProgressText?.Color = !itemData.IsCompleted ? GameConstants.Colors.TextDefaultDarkBlue
            : itemData.IsTimed ? GameConstants.Colors.LumbrelYellow
            : GameConstants.Colors.EnabledGreen;
        newProgressText?.Text = TextFormat.ToProgressLabel(itemData.CmsData.Type, itemData.CurrentAmount, itemData.TargetAmount);
        newTitleText?.Text = itemData.AchievementTitle;
    }
}
