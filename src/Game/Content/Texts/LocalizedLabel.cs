namespace Hollyrest;

/// Shows the text for a key, and lets what lies around the label follow its length.
/// Unless code has set a key, it is what the template wrote as the label's text.
public class LocalizedLabel : Component
{
    readonly Label? label;
    readonly ContentSizeToText? contentSizeToText;
    readonly RectTransformOffsetter? rectTransformOffsetter;
    readonly List<TextModifier> textModifiers = [];

    [Kept] string? Key { get; set; }

    Label? Shown => label ?? Get<Label>();

    public override void OnCreate()
    {
        Key ??= Shown?.Text;
        Refresh();
    }

    public void Set(string? key)
    {
        if (key == Key) return;
        Key = key;
        Refresh();
    }

    /// Looks the text up again.
    public void Refresh()
    {
        if (Shown is not { } label) return;
        label.Text = string.IsNullOrEmpty(Key) ? "" : Translate(Key);
        if (!string.IsNullOrEmpty(Key)) Adjust();
    }

    public void Adjust()
    {
        contentSizeToText?.Adjust();
        rectTransformOffsetter?.Refresh();
        foreach (var modifier in textModifiers) modifier.Adjust();
    }

    /// What the player agrees to comes with the game, whatever the content says.
    const string Legal = "Legal_";

    /// The text for a key, with its icons. In debug builds a missing one can't be overlooked.
    public static string Translate(string key)
    {
        string text = key.StartsWith(Legal, StringComparison.Ordinal) ? Loc.GetLocal(key) : Loc.Get(key);
        if (text != Loc.Missing(key) || !BuildSettings.IsDebugBuild) return StringConstants.FillIcons(text);
        Output.Warn("Localization key missing: " + key);
        return $"<color=#ff0000>*</color>{text}<color=#ff0000>*</color>";
    }
}
