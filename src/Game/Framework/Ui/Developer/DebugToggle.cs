namespace Hollyrest;

/// A line of the console for something that is on or off. Its payload has "get", a function, and "set", an action.
public class DebugToggle : Layout<DebugMenu.DebugOption>
{
    static readonly Color off = new(0.5f, 0.5f, 0.5f);

    readonly Label label = null!;

    Func<bool>? getter;
    Action<bool>? setter;

    protected override void Take(DebugMenu.DebugOption option)
    {
        var payload = option.Payload as IReadOnlyDictionary<string, object>;
        getter = payload?.GetValueOrDefault("get") as Func<bool>;
        setter = payload?.GetValueOrDefault("set") as Action<bool>;
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isOn = getter?.Invoke() == true;
        label.Text = $"{DebugMenu.GetButtonName(Shown?.Path ?? "")} {isOn}";
        label.Color = isOn ? Color.White : off;
    }

    void OnPressed()
    {
        if (getter is not null) setter?.Invoke(!getter());
        Refresh();
    }
}
