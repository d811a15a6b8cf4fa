using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Finds the moment to ask how the player likes the game: after a good level or a good garden, and not often.
public class RateAppManager : Component
{
    const string File = "RateAppPopupSettings", ShowCount = "ShowCount", ShowCountYear = "ShowCountYear", LastShownDate = "LastShownDate";

    /// Whether a level-up popup was pending when the player last earned experience. That popup asks for the rating itself.
    bool canLevelUp;
    bool canShowRateAppPopup;

    /// Whether the player was asked within the last 24 hours. Other questions are postponed then.
    public static bool HasAskedToday => Time.Now - LocalStorage.GetFlag(File, LastShownDate, 0L) < Time.Day;

    public override void OnCreate()
    {
        if (!Configs.NufSeriesIntroAndCompletePopups) return;
        this.Listen(GameEvent.OnPlayerXpChanged, () => (canLevelUp, canShowRateAppPopup) = (Engine.Get<UserLevelManager>() is { CanLevelUp: true }, true));
        this.Listen(UIEvent.OnScreenTransitionComplete, () =>
        {
            if (!canLevelUp && canShowRateAppPopup) ShowRateAppPopup(GlobalData.Level);
        });
    }

    public void ShowRateAppPopup(int playerLevel)
    {
        if (!Configs.RateAppEnabled) Log.LogChannel("Rate App popup is Disabled from Backend.");
        else if (!Configs.RateAppTriggerLevelsEnabled) Log.LogChannel("Rate App popup is Disabled for Level triggers.");
        else if (!Configs.RateAppTriggerLevels.UserLevels.Contains(playerLevel))
            Log.LogChannel($"Rate App popup not shown since player level {playerLevel} does not trigger it.");
        else if (NUFManager.IsActive("NUFSeriesFinished")) Log.LogChannel("Rate App popup not shown because of conflicting nuf flow");
        else TryShow();
    }

    /// Returns whether the popup was opened.
    public bool ShowRateAppPopup(float challengeScore)
    {
        if (!Configs.RateAppEnabled) Log.LogChannel("Rate App popup is Disabled from Backend.");
        else if (!Configs.RateAppTriggerChallengeScoreEnabled) Log.LogChannel("Rate App popup is Disabled for Challenge Score triggers.");
        else if (challengeScore < Configs.RateAppTriggerChallengeScore)
            Log.LogChannel($"Rate App popup not shown since challenge score {challengeScore} does not trigger it.");
        else return TryShow();
        return false;
    }

    static bool TryShow()
    {
        if (CanvasManager.Instance is not { } canvas) return false;
        var now = Time.DateTimeNow;
        long count = LocalStorage.GetFlag(File, ShowCount, 0L);
        if (count > 0)
        {
            if ((now - Time.ToDateTime(LocalStorage.GetFlag(File, LastShownDate, 0L))).Days < Configs.RateAppFrequencyDays) return false;
            if (LocalStorage.GetFlag(File, ShowCountYear, (long)now.Year) != now.Year) count = 0;
            if (Device.IsIosDevice && count >= Configs.RateAppiOSLimitPerYear) return false;
        }
        LocalStorage.SaveFlag(File, ShowCount, count + 1);
        LocalStorage.SaveFlag(File, ShowCountYear, (long)now.Year);
        LocalStorage.SaveFlag(File, LastShownDate, Time.Now);
        canvas.PushPopup<RateAppPopup>();
        return true;
    }
}
