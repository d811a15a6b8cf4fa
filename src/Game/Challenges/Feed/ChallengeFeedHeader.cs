namespace Hollyrest;

/// Header of the challenge feed, with the player's level, star score and currencies.
public class ChallengeFeedHeader : Layout
{
    readonly UserLevelButton userLevelButton = null!;
    readonly StarScore starScore = null!;
    readonly CurrencyButton currencyButton = null!;

    /// Whether the level button keeps its old value until the animation of new experience has reached it.
    bool isLevelUpdateHeld;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnHoldUserLevelButtonUpdate, hold =>
        {
            isLevelUpdateHeld = hold is true;
            SetDirty();
        });
        this.Listen(GameEvent.OnPlayerXpChanged, SetDirty);
        this.Listen(GameEvent.OnPlayerLevelUp, SetDirty);
        this.Listen(UIEvent.OnProfileDataChanged, SetDirty);
        // A reward's animation may have ended in the header of another screen.
        this.Listen(UIEvent.OnCurrencyAnimationComplete, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        var level = new UserLevelButtonData(GlobalData.UserData?.Profile?.PlayerXpState, UserLevelManager.ShowProgressionPopup);
        // A level bar that is still filling reaches the new value by itself.
        if (isLevelUpdateHeld || userLevelButton.IsFilling) userLevelButton.SetDataWithoutVisualChange(level);
        else userLevelButton.SetData(level);
        starScore.SetData(GlobalData.UserData?.Profile?.StarScore);
    }

    /// Shows or hides parts of the header for the tutorial.
    public void SetNUFButtonStates(bool enableLevel, bool enableStarScore, bool enableCurrencyStore)
    {
        userLevelButton.SetActive(enableLevel);
        starScore.SetActive(enableStarScore);
        currencyButton.SetActive(enableCurrencyStore);
    }
}
