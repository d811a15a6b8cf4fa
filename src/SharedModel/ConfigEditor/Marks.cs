namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

// Hidden records and properties

public class AutoGenIgnoredAttribute : Attribute;

public class AutoGenIgnoreOnEditorAttribute : Attribute;

public class AutoGenIgnoreOnTableAttribute : Attribute;

/// Hides a property that the record inherits.
public class AutoGenIgnorePropertyAttribute(Type declaringType, string propertyName) : Attribute
{
    public Type DeclaringType => declaringType;
    public string PropertyName => propertyName;
}

public class HideWhenNullAttribute : Attribute;

// Order, labels and layout

public class AutoGenIncludeAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public sealed class AutoGenFieldOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

public class AutoGenShowListInTableAttribute(string key) : Attribute
{
    public string Key => key;
}

/// Summary of the record in one line, in which property names in braces are replaced by their values.
public class AutoGenSummaryAttribute(string summary) : Attribute
{
    public string Summary { get; set; } = summary;
}

public class DisplayLabelAttribute(string label) : Attribute
{
    public string DisplayLabel { get; set; } = label;
}

public class DisplayValueInPopupAttribute : Attribute;

public class EditorTabAttribute(string tabName) : Attribute
{
    public string TabName { get; set; } = tabName;
}

public class FilterableFieldAttribute(params object[] values) : Attribute
{
    public object[] Values => values;
}

public class WithHelpTextAttribute(string helpText) : Attribute
{
    public string HelpText { get; set; } = helpText;
}

public class WithToolTipAttribute(string toolTip) : Attribute
{
    public string ToolTip { get; set; } = toolTip;
}

// Editing

public class ClearOnCopyAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public class DynamicTypeAllowNullAttribute : Attribute;

/// Allows customer support to edit the property.
public class EditableBySupportAttribute : Attribute;

public class ReadOnlyListAttribute : Attribute;
