namespace Aldervane.Torvane;

/// Lies over the game, and lets everything through while it is hidden.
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

    /// It comes hidden.
    public override void OnCreate()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        IsVisible = false;
    }

    public void Dismiss() => IsVisible = false;
}
