namespace Aldervane;

/// Does something no more often than once in a while, however often it is asked.
public sealed class ThrottledAction(Action action, TimeSpan cooldown, IAtomicReference<IClockProvider> clockProvider, bool initializeLastRun = false)
{
    TimeSpan cooldown = cooldown;

    /// Who doesn't initialise it may begin at once.
    DateTime lastRun = initializeLastRun ? Now(clockProvider) : DateTime.MinValue;

    public void SetCooldown(TimeSpan newCooldown) => cooldown = newCooldown;

    /// Whether it was done. A clock that was set back holds up nothing.
    public bool UpdateIfNeeded(bool forceUpdate = false)
    {
        var now = Now(clockProvider);
        var age = now - lastRun;
        if (!forceUpdate && age <= cooldown && age >= TimeSpan.Zero) return false;
        lastRun = now;
        action();
        return true;
    }

    static DateTime Now(IAtomicReference<IClockProvider> clockProvider) => (clockProvider.Get() ?? DefaultClock.Shared).GetDeviceTime();
}
