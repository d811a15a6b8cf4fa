namespace Aldervane.Torvane;

/// Base class of panels over the game. A hidden one is transparent, and lets taps through.
public abstract class OverlayPanel : Component
{
    CanvasGroup group = null!;

    public virtual bool IsVisible
    {
        get => group.Alpha > 0.5f;
        set
        {
            if (IsVisible != value) (group.Alpha, group.BlocksPointer, group.Interactable) = (value ? 1 : 0, value, value);
        }
    }

    public override void OnCreate()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        IsVisible = false;
    }

    public void Dismiss() => IsVisible = false;
}
