namespace Hollyrest;

/// A drop-down whose arrow turns to its list.
public class ItemDropdown : DropDown
{
    readonly ToggleRot arrow = null!;

    protected override void OnOpened() => arrow.Play(true);
    protected override void OnClosing() => arrow.Play(false);
}
