namespace Hollyrest;

/// Tells what friends lend, and from which level on.
public class FreeUseLockLayout : Layout
{
    readonly Label descriptionLabel = null!, unlockLabel = null!;

    /// Where nobody around has it.
    readonly FreeUseInfoLayout? explanation;

    public override void Refresh()
    {
        base.Refresh();
        descriptionLabel.Text = TextFormat.Highlight(StringConstants.Friends.FreeUseLockBody);
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.BorrowingBorrowLevel);
    }

    public void OnInfoButtonPressed()
    {
        if (explanation is not null) explanation.Toggle(true);
        else Object.Above<SelectionPanel>()?.ExplainBorrowing();
    }
}
