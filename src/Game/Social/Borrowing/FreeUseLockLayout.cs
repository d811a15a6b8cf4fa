namespace Hollyrest;

/// Tells what friends are good for, and from which level on.
public class FreeUseLockLayout : Layout<int>
{
    readonly Label descriptionLabel = null!, unlockLabel = null!;

    /// Where nobody around has it.
    readonly FreeUseInfoLayout? explanation;

    /// Takes the level.
    protected override void Take(int level)
    {
        descriptionLabel.Text = TextFormat.Highlight(StringConstants.Friends.FreeUseLockBody);
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, level);
    }

    public void OnInfoButtonPressed()
    {
        if (explanation is not null) explanation.Toggle(true);
        else Object.Above<SelectionPanel>()?.ExplainBorrowing();
    }
}
