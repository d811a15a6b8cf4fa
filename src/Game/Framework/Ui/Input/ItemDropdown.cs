namespace Hollyrest;

/// A drop-down whose arrow turns when the list opens and turns back when it closes.
public class ItemDropdown : DropDown
{
    readonly ToggleRot arrow = null!;

    /// Called with the height of the list when it opens, and with 0 when it closes.
    public Action<float>? ListHeightChanged { get; set; }

    protected override void OnOpened()
    {
        arrow.Play(true);
        ListHeightChanged?.Invoke(List!.Get<Arranger>()?.PreferredHeight ?? 0);
    }

    protected override void OnClosing()
    {
        arrow.Play(false);
        ListHeightChanged?.Invoke(0);
    }
}
