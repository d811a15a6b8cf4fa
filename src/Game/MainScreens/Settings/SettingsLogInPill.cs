namespace Hollyrest;

/// Settings row for an external account: a sign-in button, or a normal row once the account is linked.
public class SettingsLogInPill : SettingsRow
{
    readonly SettingsItemGroup logInGroup = null!, linkedGroup = null!;

    protected override void Show(SettingsItemData? row)
    {
        logInGroup.SetData(row is { IsLinked: false } ? row : null);
        linkedGroup.SetData(row is { IsLinked: true } ? row : null);
    }
}
