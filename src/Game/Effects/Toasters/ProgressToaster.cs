namespace Hollyrest;

/// Toast that slides in from the side and shows the progress of an achievement. A tap opens the list of achievements.
public class ProgressToaster : Layout
{
    readonly Label label = null!;
    readonly ProgressToasterGroup group = null!;
    readonly RadialProgressBarGeneric radialProgressBar = null!;

    readonly List<SceneObject> achievedAnimationElements = [];

    /// Border of a completed achievement: green, or yellow if its time is limited.
    readonly Box gradientBorder = null!;

    AchievementItemData? achievement;

    ProgressToasterTouchController TouchController => Get<ProgressToasterTouchController>()!;

    public AchievementItemData? AchievementItemData => achievement;

    public override void OnCreate() => TouchController.OnPressed = OnTap;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref achievement)) return;
        TouchController.ResetSelection();
        var color = achievement.IsTimed ? GameConstants.Colors.LumbrelYellow : GameConstants.Colors.EnabledGreen;
        (label.Text, label.Color) = (achievement.TitleWithProgress, Styles.Get<Color>(achievement.IsCompleted ? "leafDark" : "ink"));
        group.SetData(achievement);
        string progress = TextFormat.ColoredToProgressLabel(achievement.CmsData.Type, achievement.CurrentAmount, achievement.TargetAmount, color);
        radialProgressBar.SetData(new RadialProgressBarGenericData(progress, achievement.Progress, achievement.PreviousProgress, color));
        bool isAchieved = achievement.IsClaimable || achievement.IsFinished;
        gradientBorder.Object.ActiveSelf = isAchieved;
        foreach (var element in achievedAnimationElements) element.ActiveSelf = isAchieved;
        gradientBorder.Gradient = Styles.Get<Gradient>(achievement.IsTimed ? "sunAward" : "leafAward");
    }

    /// Slides the toast in, at a vertical offset from its target. The times are in seconds.
    public void Play(float hangingPosition, float visibleDuration, float showDelay) =>
        Get<ProgressToasterAnimation>()!.Play(hangingPosition, visibleDuration, showDelay);

    static void OnTap()
    {
        if (CanvasManager.Instance is { TopPopup: null } canvas) canvas.OpenPopup<AchievementsPopup>();
    }
}
