namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

/// Tells the editor, in which designers write the game's configuration, what to show for a record or a property.
[AttributeUsage(AttributeTargets.All)]
public class ConfigEditorAttribute(string editorType, params string?[]? arguments) : Attribute
{
    public const string PartsDelimiter = "::";

    /// Name of a widget and its arguments, separated by "::". The arguments are positional, so empty ones are kept.
    public string EditorType { get; set; } = string.Join(PartsDelimiter, [editorType, .. arguments ?? []]);
}

/// Base class for widgets that read one of the editor's own settings.
public abstract class AppSettingLookupAttribute(string editorType, string? appSettingKey, params string?[]? arguments)
    : ConfigEditorAttribute(editorType, arguments)
{
    public string? AppSettingKey { get; } = appSettingKey;
}
