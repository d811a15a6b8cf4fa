using Aldervane.Analytics;

namespace Hollyrest;

// Reports the progress of new players to analytics. All events share one record.
public partial class NUFManager
{
    static readonly NUFAnalyticsEventData analyticsData = new();

    /// Name of the current garden, counted from 1: "nuf3".
    public static string StepName => NUFComplete ? "post_nuf" : Instance is null ? "nuf0" : $"nuf{ChallengeUtils.EnteredCount + 1}";
    public static string TutorialName => FinishedNUFOnRails ? "nuf_off_rails" : "nuf_on_rails";

    public static void SetAnalyticsData(IReadOnlyDictionary<string, object?> analyticsValues) => analyticsData.ApplyParameterChanges(analyticsValues);
    public static void IterateAnalyticsStepSuffix() => analyticsData.StepName += "_2";

    public static void FireNUFAnayticsEvent()
    {
        if (analyticsData.StepName.Length == 0) analyticsData.StepName = StepName;
        if (analyticsData.TutorialName.Length == 0) analyticsData.TutorialName = TutorialName;
        var now = Loop.UtcNow;
        analyticsData.Duration = (long)Math.Round((now - (analyticsData.StartTime ?? now)).TotalSeconds);
        analyticsData.StartTime = now;
        analyticsData.Step++;
        SendEvent(analyticsData);
        (analyticsData.IsOptional, analyticsData.IsBranching) = (false, false);
        analyticsData.ResetOptionalVariables();
    }

    public static void SendEvent(NUFAnalyticsEventData eventData)
    {
        Log.LogChannel(eventData, Log.Channel.Analytics);
        AnalyticsPackage.AnalyticsEventApi?.TrackFirstTimeExperienceFlow(
            eventData.TutorialVersion, eventData.TutorialName, eventData.Step, eventData.StepName, eventData.Duration,
            eventData.Skipped, eventData.IsOptional, eventData.IsBranching, eventData.FteComplete, eventData.AlreadyCompleted,
            eventData.Expired, eventData.InvalidAttempts, eventData.ValueSelected, eventData.TutorialType, eventData.StepOrder,
            eventData.TutorialId, eventData.StepId, eventData.IsFirstStep, eventData.IsLastStep,
            eventData.SubStep, eventData.SubStepName, eventData.TutorialModule);
    }

    static void Tell(string? subStepName, string? stepName = null, bool isOptional = false, bool isBranching = false)
    {
        (analyticsData.SubStepName, analyticsData.StepName) = (subStepName, stepName ?? analyticsData.StepName);
        (analyticsData.IsOptional, analyticsData.IsBranching) = (isOptional, isBranching);
        FireNUFAnayticsEvent();
    }

    static void ReportOptionalStep(string subStepName, string? stepName = null) => Tell(subStepName, stepName, isOptional: true, isBranching: true);

    static void ReportGiftStep(string stepName, bool isFirst = false, bool isLast = false)
    {
        (analyticsData.TutorialName, analyticsData.IsFirstStep, analyticsData.IsLastStep) = ("friends_wheel_of_prizes", isFirst, isLast);
        analyticsData.FteComplete |= isLast;
        Tell(null, stepName);
    }

    /// Reports only the levels that players reach during the tutorial.
    public void FireLevelUpAnalytics(int newLevel)
    {
        if (newLevel is >= 2 and <= 5) Tell($"level_up_lvl{newLevel}", $"nuf{ChallengeUtils.EnteredCount}");
    }

    /// Reports the first start of an installation before the player has signed in, since not everybody gets that far.
    public static void StartAnalytics()
    {
        if (!LocalStorage.IsFirstPlay() || LocalStorage.GetGlobalFlag(HasStartedFlag, false)) return;
        LocalStorage.SaveGlobalFlag(HasStartedFlag, true);
        analyticsData.TutorialName = "nuf_on_rails";
        Tell("loading_screen", "nuf0");
    }
}
