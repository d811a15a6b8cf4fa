namespace Aldervane;

/// Throttles an action: it runs at most once per cooldown, however often it is requested.
public sealed class ThrottledAction(Action action, TimeSpan cooldown, IAtomicReference<IClockProvider> clockProvider, bool initializeLastRun = false)
{
    TimeSpan cooldown = cooldown;

    /// Unless initializeLastRun is set, the first request runs the action immediately.
    DateTime lastRun = initializeLastRun ? Now(clockProvider) : DateTime.MinValue;

    public void SetCooldown(TimeSpan newCooldown) => cooldown = newCooldown;

    /// Runs the action if the cooldown is over, and returns whether it ran. If the clock was set back, the cooldown counts as over.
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
