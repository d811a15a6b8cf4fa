namespace Hollyrest;

/// Shows its object in some states of a view and hides it in the others, with an animation for each way.
public class LayoutItemStateAnimation<T> : Component
{
    readonly List<T> enabledStates = [];
    readonly SingleAnimation? on, off;
    SingleAnimation? currentAnimation;

    public void Play(T state)
    {
        if (enabledStates.Count > 0) SetActive(enabledStates.Contains(state));
    }

    public async void SetActive(bool active)
    {
        if (active) Object.ActiveSelf = true;
        currentAnimation?.Stop();
        currentAnimation = active ? on : off;
        // Race: an interrupted animation means that a newer state has been set, which must not be overwritten.
        if (currentAnimation is not null && !await currentAnimation.Play()) return;
        if (!IsDestroyed) Object.ActiveSelf = active;
    }

    public void SetActiveImmediate(bool active)
    {
        Object.ActiveSelf = active;
        currentAnimation = active ? on : off;
        currentAnimation?.Set(active ? 1 : 0);
    }
}
