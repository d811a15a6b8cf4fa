namespace Hollyrest;

/// A line of the console that does something, and may say how things stand.
public class DebugButton : Layout
{
    public sealed record LayoutData(Action? OnPressedAction, Func<string>? SetLabelFunc = null);

    readonly Label label = null!;

    DebugMenu.DebugOption? option;
    LayoutData? layoutData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref option)) return;
        label.Text = DebugMenu.GetButtonName(option.Path);
        layoutData = option.Payload as LayoutData;
    }

    public override void OnUpdate() => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        if (layoutData?.SetLabelFunc is { } text) label.Text = text();
    }

    void OnPressed() => option?.Press();

    public override void Clear()
    {
        base.Clear();
        (layoutData, option) = (null, null);
    }
}
