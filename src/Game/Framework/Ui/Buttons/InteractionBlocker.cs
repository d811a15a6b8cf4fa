namespace Hollyrest;

/// Keeps touches from what lies under it, while it is on.
public class InteractionBlocker : Layout
{
    CanvasGroup? canvasGroup;

    public bool IsBlocking { get; private set; }

    public void Enable(bool enabled)
    {
        canvasGroup ??= Object.GetOrAdd<CanvasGroup>();
        canvasGroup.BlocksPointer = IsBlocking = enabled;
    }
}
