namespace Hollyrest;

/// An account that the player has elsewhere: a pill that links it, or a row like any other once it is linked.
public class SettingsLogInPill : Layout
{
    readonly SettingsItemGroup logInGroup = null!, linkedGroup = null!;

    SettingsItemData? row;

    public override void OnCreate() => this.Listen(UIEvent.OnSettingsUpdated, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        Show(data as SettingsItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (row?.RefreshAction is { } refresh) Show(refresh());
    }

    void Show(SettingsItemData? row)
    {
        this.row = row;
        Object.ActiveSelf = row is not null;
        logInGroup.SetData(row is { IsLinked: false } ? row : null);
        linkedGroup.SetData(row is { IsLinked: true } ? row : null);
    }
}
