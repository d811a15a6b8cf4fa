namespace Hollyrest;

/// Finds the moment to ask how the player likes the game: after a good level or a good garden, and not often.
public class RateAppManager : Component
{
    const string File = "RateAppPopupSettings", ShowCount = "ShowCount", LastShownDate = "LastShownDate";

    public void ShowRateAppPopup(int playerLevel)
    {
        if (GameConstants.Configs.RateAppTriggerLevelsEnabled && GameConstants.Configs.RateAppTriggerLevels.UserLevels.Contains(playerLevel)
            && !NUFManager.IsActive("NUFSeriesFinished")) TryShow();
    }

    public void ShowRateAppPopup(float challengeScore)
    {
        if (GameConstants.Configs.RateAppTriggerChallengeScoreEnabled && challengeScore >= GameConstants.Configs.RateAppTriggerChallengeScore) TryShow();
    }

    void TryShow()
    {
        if (!GameConstants.Configs.RateAppEnabled) return;
        long count = LocalStorage.GetFlag(File, ShowCount, 0L), last = LocalStorage.GetFlag(File, LastShownDate, 0L);
        if (count > 0 && (Time.DateTimeNow - Time.ToDateTime(last)).Days < GameConstants.Configs.RateAppFrequencyDays) return;
        LocalStorage.SaveFlag(File, ShowCount, count + 1);
        LocalStorage.SaveFlag(File, LastShownDate, Time.Now);
        Engine.Get<CanvasManager>()?.PushPopup<RateAppPopup>();
    }
}
