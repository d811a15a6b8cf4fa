namespace Hollyrest;

/// Above the feed: the player's level and stars, and what there is to spend.
public class ChallengeFeedHeader : Layout
{
    readonly UserLevelButton userLevelButton = null!;
    readonly StarScore starScore = null!;
    readonly CurrencyButton currencyButton = null!;

    /// New experience waits until it has flown here.
    bool isHeld;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnHoldUserLevelButtonUpdate, hold =>
        {
            isHeld = hold is true;
            SetDirty();
        });
        this.Listen(GameEvent.OnPlayerXpChanged, SetDirty);
        this.Listen(GameEvent.OnPlayerLevelUp, SetDirty);
        this.Listen(UIEvent.OnProfileDataChanged, SetDirty);
        // What was earned on another screen may have landed there.
        this.Listen(UIEvent.OnCurrencyAnimationComplete, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        var level = new UserLevelButtonData(GlobalData.UserData?.Profile?.PlayerXpState, UserLevelManager.ShowProgressionPopup);
        // What fills gets there by itself.
        if (isHeld || userLevelButton.IsFilling) userLevelButton.SetDataWithoutVisualChange(level);
        else userLevelButton.SetData(level);
        starScore.SetData(GlobalData.UserData?.Profile?.StarScore);
    }

    /// What the tutorial leaves of it.
    public void SetNUFButtonStates(bool enableLevel, bool enableStarScore, bool enableCurrencyStore)
    {
        userLevelButton.SetActive(enableLevel);
        starScore.SetActive(enableStarScore);
        currencyButton.SetActive(enableCurrencyStore);
    }
}
