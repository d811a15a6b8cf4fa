namespace Hollyrest;

/// Tells from which level on one can have friends.
public class FriendsLockLayout : Layout
{
    readonly Label unlockLabel = null!;

    /// Takes the level.
    public override void SetData(object? data)
    {
        base.SetData(data);
        unlockLabel.Text = string.Format(StringConstants.Friends.FriendsUnlockAt, data);
    }
}
