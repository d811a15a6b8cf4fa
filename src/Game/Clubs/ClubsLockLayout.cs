namespace Hollyrest;

/// Tells from which level on one can join a club.
public class ClubsLockLayout : Layout
{
    readonly Label unlockLabel = null!;

    /// Takes the level.
    public override void SetData(object? data)
    {
        base.SetData(data);
        unlockLabel.Text = string.Format(StringConstants.Clubs.ClubsUnlockAt, data);
    }
}
