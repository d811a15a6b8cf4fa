namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

/// Tells the editor, in which designers write the game's configuration, what to show for a record or a property.
[AttributeUsage(AttributeTargets.All)]
public class ConfigEditorAttribute(string editorType, params string?[]? arguments) : Attribute
{
    public const string PartsDelimiter = "::";

    /// The name of a widget and what it is given. The editor takes it apart, so every part has its place, empty ones too.
    public string EditorType { get; set; } = string.Join(PartsDelimiter, [editorType, .. arguments ?? []]);
}

/// For a widget that needs one of the editor's own settings.
public abstract class AppSettingLookupAttribute(string editorType, string? appSettingKey, params string?[]? arguments)
    : ConfigEditorAttribute(editorType, arguments)
{
    public string? AppSettingKey { get; } = appSettingKey;
}
