namespace Stage;

/// Base class of cached blurs, which hold for a few frames while the canvas changes.
abstract class CachedBlur
{
    /// Lifetime in seconds of frame time. A frame counts as 0.1 s at most, so that the cache serves several frames however slow they are.
    const double LifetimeSeconds = 0.8;

    readonly double until = Loop.UnscaledNow + LifetimeSeconds;
    readonly (int, int) changes = Changes;

    protected bool HasExpired => Loop.UnscaledNow >= until;

    /// Whether a canvas or the 3D scene has changed since the picture was taken.
    public bool IsOutdated => changes != Changes;

    static (int, int) Changes => (Canvas.Changes, SceneHash.Number);
}
