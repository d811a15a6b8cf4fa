namespace Hollyrest;

/// Tells what friends lend, and from which level on.
public class FreeUseLockLayout : Layout
{
    readonly Label descriptionLabel = null!, unlockLabel = null!;

    /// Level for having friends; only where the friends themselves are still locked.
    readonly Label? friendsLabel;

    /// Explanation of borrowing. Missing in the design screen, whose panel has its own.
    readonly FreeUseInfoLayout? explanation;

    public override void SetData(object? data)
    {
        base.SetData(data);
        explanation?.SetData(data);
    }

    public override void Refresh()
    {
        base.Refresh();
        descriptionLabel.Text = TextFormat.Highlight(StringConstants.Friends.FreeUseLockBody);
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.BorrowingBorrowLevel);
        friendsLabel?.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.LeaderboardInviteLevel);
    }

    public void OnInfoButtonPressed()
    {
        if (explanation is not null) explanation.Toggle(true);
        else Object.Above<SelectionPanel>()?.ExplainBorrowing();
    }
}
