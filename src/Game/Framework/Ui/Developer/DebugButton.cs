namespace Hollyrest;

/// A row of the developers' console that runs an action and may show a value.
public class DebugButton : Layout<DebugMenu.DebugOption>
{
    public sealed record LayoutData(Action? OnPressedAction, Func<string>? SetLabelFunc = null);

    readonly Label label = null!;

    LayoutData? layoutData;

    protected override void Take(DebugMenu.DebugOption option)
    {
        label.Text = DebugMenu.GetButtonName(option.Path);
        layoutData = option.Payload as LayoutData;
    }

    public override void OnUpdate() => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        if (layoutData?.SetLabelFunc is { } text) label.Text = text();
    }

    void OnPressed() => Shown?.Press();

    public override void Clear()
    {
        base.Clear();
        layoutData = null;
    }
}
