namespace Hollyrest;

/// One row of the settings: what it says, and what the player can do there.
public sealed record SettingsItemData
{
    public string Name { get; init; } = "";
    public string Info { get; init; } = "";

    /// On the button, or to be read where there is nothing to do.
    public string ActionText { get; init; } = "";
    public Action? ButtonAction { get; init; }

    public bool ToggleValue { get; init; }
    public int BadgeValue { get; init; }

    /// Something is under way.
    public bool ShowElipsis { get; init; }

    /// From 0 to 1.
    public float SliderValue { get; init; } = 1;
    public Action<float>? SliderAction { get; init; }

    /// For an account elsewhere.
    public bool IsLinked { get; init; }

    /// Builds the row anew when the settings have changed.
    public Func<SettingsItemData?>? RefreshAction { get; init; }

    public List<string>? DropdownValues { get; init; }

    /// Takes the index and the text of what the player has chosen.
    public Action<int, string>? DropdownValueChanged { get; init; }
    public int DefaultDropdownSelectedValue { get; init; }
}
