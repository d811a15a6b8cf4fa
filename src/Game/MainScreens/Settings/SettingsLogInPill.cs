namespace Hollyrest;

/// An account that the player has elsewhere: a pill that links it, or a row like any other once it is linked.
public class SettingsLogInPill : SettingsRow
{
    readonly SettingsItemGroup logInGroup = null!, linkedGroup = null!;

    protected override void Show(SettingsItemData? row)
    {
        logInGroup.SetData(row is { IsLinked: false } ? row : null);
        linkedGroup.SetData(row is { IsLinked: true } ? row : null);
    }
}
