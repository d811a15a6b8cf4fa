using System.Numerics;

namespace Hollyrest;

/// Texts, icons and names of one tab. The texts follow from its key unless they are given.
public class SelectorTabData
{
    string? display, analytics;

    public SelectorTabData() { }
    public SelectorTabData(string? key) => Set(key);
    public SelectorTabData(string? key, string? display) : this(key) => this.display = display;

    /// A list of tabs may consist of keys.
    public static implicit operator SelectorTabData(string key) => new(key);

    public string? Key { get; set => Change(ref field, value); }

    /// The screen that the tab leads to.
    public string? Screen { get; set; }

    // Names of icons.
    public string? Icon { get; set; }
    public string? SelectedIcon { get; set; }
    public string? LockedIcon { get; set; }
    public string? SelectedShadowIcon { get; set; }

    /// The player's level from which on the tab is open.
    public int UnlockLevel { get; set; }

    /// Prefix of the tab's UI target, which is followed by the tab's index.
    public string? UiTargetPrefix { get; set; }

    /// Full name of the tab's UI target, in place of the prefix and the index.
    public string? UiTarget { get; set; }
    public Vector2 TooltipOffset { get; set; }

    /// Pictures beside the text.
    public List<string>? ImageKeys { get; set; }

    /// Colour of the text, where the selector doesn't set it.
    public Color LabelColor { get; set; } = Color.White;
    public Color IconColor { get; set; } = Color.White;

    public string? DisplayLabel => display ?? GetDisplayString();
    public string? AnalyticsKey => analytics ?? GetAnalyticsKey();

    public void Set(string? key) => Key = key;

    void Change(ref string? key, string? value)
    {
        if (key != value) (display, analytics) = (null, null);
        key = value;
    }

    public string? GetDisplayString() => string.IsNullOrEmpty(Key) ? null
        : display ?? Templates.Translate(GameConstants.Selectors.DisplayStrings.GetValueOrDefault(Key, Key));

    public string? GetAnalyticsKey() => string.IsNullOrEmpty(Key) ? null : GameConstants.Selectors.AnalyticsStrings.GetValueOrDefault(Key, Key);
}
