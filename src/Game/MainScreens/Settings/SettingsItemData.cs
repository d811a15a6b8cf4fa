namespace Hollyrest;

/// One row of the settings: what it says, and what the player can do there.
public sealed record SettingsItemData
{
    public string Name { get; init; } = "";
    public string Info { get; init; } = "";

    /// Text on the button, or plain text while the row has no action.
    public string ActionText { get; init; } = "";
    public Action? ButtonAction { get; init; }

    public bool ToggleValue { get; init; }
    public int BadgeValue { get; init; }

    /// Animates an ellipsis while something is under way.
    public bool ShowElipsis { get; init; }

    /// From 0 to 1.
    public float SliderValue { get; init; } = 1;
    public Action<float>? SliderAction { get; init; }

    /// Whether the external account of this row is linked.
    public bool IsLinked { get; init; }

    /// Builds the row anew when the settings have changed.
    public Func<SettingsItemData?>? RefreshAction { get; init; }

    public List<string>? DropdownValues { get; init; }

    /// Takes the index and the text of what the player has chosen.
    public Action<int, string>? DropdownValueChanged { get; init; }
    public int DefaultDropdownSelectedValue { get; init; }
}
