namespace Hollyrest;

/// A drop-down whose arrow turns to its list.
public class ItemDropdown : DropDown
{
    readonly ToggleRot arrow = null!;

    /// Told how high the list is that opens, and 0 when it goes.
    public Action<float>? Unfolded { get; set; }

    protected override void OnOpened()
    {
        arrow.Play(true);
        Unfolded?.Invoke(List!.Get<Arranger>()?.PreferredHeight ?? 0);
    }

    protected override void OnClosing()
    {
        arrow.Play(false);
        Unfolded?.Invoke(0);
    }
}
