namespace Hollyrest;

/// A card that slides in from the side: what is nearly achieved, and how much of it. A tap leads to all of them.
public class ProgressToaster : Layout
{
    readonly Label label = null!;
    readonly ProgressToasterGroup group = null!;
    readonly RadialProgressBarGeneric radialProgressBar = null!;

    /// A pulse and a light that goes round, for what is achieved.
    readonly List<SceneObject> achievedAnimationElements = [];

    /// Shines once it is achieved: green, or yellow if there was little time for it.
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

    /// Hangs so far above or below its target.
    public void Play(float hangingPosition, float visibleDuration, float showDelay) =>
        Get<ProgressToasterAnimation>()!.Play(hangingPosition, visibleDuration, showDelay);

    static void OnTap()
    {
        if (CanvasManager.Instance is { TopPopup: null } canvas) canvas.OpenPopup<AchievementsPopup>();
    }
}
