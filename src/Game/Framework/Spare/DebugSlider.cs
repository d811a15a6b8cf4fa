namespace Hollyrest;

/// A line of the console that only bears its name so far.
public class DebugSlider : Layout<DebugMenu.DebugOption>
{
    readonly Label label = null!;

    protected override void Take(DebugMenu.DebugOption option) => label.Text = DebugMenu.GetButtonName(option.Path);
}
