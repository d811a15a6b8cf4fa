namespace Hollyrest;

/// Base of the rows in the settings popup. A row updates itself when settings change, and is hidden without data.
public abstract class SettingsRow : Layout
{
    protected SettingsItemData? Row { get; private set; }

    public override void OnCreate() => this.Listen(UIEvent.OnSettingsUpdated, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        Take(data as SettingsItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Row?.RefreshAction is { } refresh) Take(refresh());
    }

    void Take(SettingsItemData? row)
    {
        Row = row;
        Object.ActiveSelf = row is not null;
        Show(row);
    }

    protected abstract void Show(SettingsItemData? row);
}
