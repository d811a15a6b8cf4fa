namespace Stage;

/// Fades everything on its object and below it as one, and decides whether pointers reach it.
[KeptInCopies]
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Object?.Changed();
        }
    }

    /// When off, controls here and below don't react, though they still take the pointer.
    public bool Interactable { get; set; } = true;

    /// When off, the pointer passes through to what lies behind.
    public bool BlocksPointer { get; set; } = true;
}
