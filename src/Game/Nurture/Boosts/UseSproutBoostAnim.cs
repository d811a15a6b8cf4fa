namespace Hollyrest;

/// Tells that the plant has skipped its first steps.
public class UseSproutBoostAnim : Component
{
    readonly BoostMessage? message;

    public void Play(bool showMessage)
    {
        if (Object.IsActive && showMessage) message?.Show();
    }
}
