namespace Hollyrest;

/// A row of the developers' console that shows only its name, without a slider.
public class DebugSlider : Layout<DebugMenu.DebugOption>
{
    readonly Label label = null!;

    protected override void Take(DebugMenu.DebugOption option) => label.Text = DebugMenu.GetButtonName(option.Path);
}
