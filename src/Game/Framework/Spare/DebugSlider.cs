namespace Hollyrest;

/// A line of the console that only bears its name so far.
public class DebugSlider : Layout
{
    readonly Label label = null!;

    DebugMenu.DebugOption? option;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref option)) label.Text = DebugMenu.GetButtonName(option.Path);
    }
}
