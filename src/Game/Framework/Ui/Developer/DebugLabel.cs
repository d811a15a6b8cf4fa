namespace Hollyrest;

/// A line of the console that shows a value as it changes.
public class DebugLabel : Layout
{
    readonly Label label = null!, value = null!;

    DebugMenu.DebugOption? option;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref option)) label.Text = DebugMenu.GetButtonName(option.Path);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        value.Text = (option?.Payload as Func<string>)?.Invoke() ?? "";
    }
}
