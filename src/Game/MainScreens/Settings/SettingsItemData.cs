namespace Hollyrest;

/// One row of the settings: what it says, and what the player can do there.
public sealed record SettingsItemData
{
    public string Name { get; init; } = "";
    public string Info { get; init; } = "";
    public string ActionText { get; init; } = "";

    /// Builds the row anew when the settings have changed.
    public Func<SettingsItemData?>? RefreshAction { get; init; }

    public List<string>? DropdownValues { get; init; }

    /// Takes the index and the text of what the player has chosen.
    public Action<int, string>? DropdownValueChanged { get; init; }
    public int DefaultDropdownSelectedValue { get; init; }
}
