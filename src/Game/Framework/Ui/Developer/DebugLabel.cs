namespace Hollyrest;

/// A line of the console that shows a value as it changes.
public class DebugLabel : Layout<DebugMenu.DebugOption>
{
    readonly Label label = null!, value = null!;

    protected override void Take(DebugMenu.DebugOption option) => label.Text = DebugMenu.GetButtonName(option.Path);

    public override void OnUpdate()
    {
        base.OnUpdate();
        value.Text = (Shown?.Payload as Func<string>)?.Invoke() ?? "";
    }
}
