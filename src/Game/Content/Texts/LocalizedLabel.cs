namespace Hollyrest;

/// Shows the translation of a key, and resizes the label's surroundings to fit it. By default, the key is the label's text in the template.
public class LocalizedLabel : Component
{
    readonly Label? label;
    readonly ContentSizeToText? contentSizeToText;
    readonly RectTransformOffsetter? rectTransformOffsetter;
    readonly List<TextModifier> textModifiers = [];

    [KeptInCopies] string? Key { get; set; }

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

    /// Key prefix of legal texts. They always come from the game itself, so that new content can't change what the player agrees to.
    const string Legal = "Legal_";

    /// Returns the text for a key, with its icons. Debug builds mark a missing text with red asterisks.
    public static string Translate(string key)
    {
        string text = key.StartsWith(Legal, StringComparison.Ordinal) ? Loc.GetLocal(key) : Loc.Get(key);
        if (text != Loc.Missing(key) || !BuildSettings.IsDebugBuild) return StringConstants.FillIcons(text);
        Output.Warn("Localization key missing: " + key);
        return $"<color=#ff0000>*</color>{text}<color=#ff0000>*</color>";
    }
}
