namespace Hollyrest;

/// Header of a profile: star score, achievements and settings on the player's own, and a back button on others.
public class ProfileScreenHeader : Layout
{
    readonly BackButton backButton = null!;
    readonly StarScore starScore = null!;
    readonly AchievementsButton achievementsButton = null!;
    readonly SettingsButton settingsButton = null!;

    /// Expects the id of the profile's owner as data.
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
