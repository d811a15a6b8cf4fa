namespace Hollyrest;

/// Above a profile: the player's own score and settings, or the way back from somebody else's.
public class ProfileScreenHeader : Layout
{
    readonly BackButton backButton = null!;
    readonly StarScore starScore = null!;
    readonly AchievementsButton achievementsButton = null!;
    readonly SettingsButton settingsButton = null!;

    /// Takes the id of the player who is shown.
    public override void Refresh()
    {
        base.Refresh();
        bool isMyself = Data is int id && id == GlobalData.UserId;
        backButton.SetActive(!isMyself);
        starScore.SetActive(isMyself);
        achievementsButton.SetActive(isMyself);
        settingsButton.SetActive(isMyself);
        starScore.SetData(GlobalData.UserData?.Profile?.StarScore);
    }
}
