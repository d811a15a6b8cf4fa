namespace Hollyrest;

/// Blocks taps on the views beneath it while it is enabled.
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
