namespace Hollyrest;

/// Tells what friends lend, and from which level on.
public class FreeUseLockLayout : Layout
{
    readonly Label descriptionLabel = null!, unlockLabel = null!;

    /// Where friends themselves have still to come.
    readonly Label? friendsLabel;

    public override void Refresh()
    {
        base.Refresh();
        descriptionLabel.Text = TextFormat.Highlight(StringConstants.Friends.FreeUseLockBody);
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.BorrowingBorrowLevel);
        friendsLabel?.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.LeaderboardInviteLevel);
    }

    public void OnInfoButtonPressed()
    {
        if (Object.Above<SelectionPanel>() is { } picker) picker.ExplainBorrowing();
        else CanvasManager.Instance?.Message(StringConstants.Friends.FreeUse, StringConstants.Friends.PickOneItem, StringConstants.Ok);
    }
}
