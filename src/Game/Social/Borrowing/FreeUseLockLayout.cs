namespace Hollyrest;

/// Tells from which level on one can borrow.
public class FreeUseLockLayout : Layout
{
    readonly Label descriptionLabel = null!, unlockLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        descriptionLabel.Text = string.Format(StringConstants.Friends.FreeUseLockBody, "<b>", "</b>");
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, GameConstants.Configs.Friends.BorrowingBorrowLevel);
    }

    public void OnInfoButtonPressed() => Object.Above<SelectionPanel>()?.ExplainBorrowing();
}
