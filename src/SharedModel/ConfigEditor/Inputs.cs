namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

public class AutoGenCollapsableListEditorAttribute(Type recordType, string itemName)
    : ConfigEditorAttribute("AutoGenCollapsableListEditor", recordType.Name, itemName);

public class AutoGenDisabledAttribute() : ConfigEditorAttribute("Disabled");

/// Marks a property that can be set in a new record, but not changed later.
public class AutoGenDisabledOnUpdateAttribute() : ConfigEditorAttribute("DisabledOnUpdate");

public class ColorAttribute(params string[] choices) : ConfigEditorAttribute("Color", choices);

public class TableColorAttribute(params string[] choices) : ConfigEditorAttribute("TableColor", choices);

public class NumberWithStepValueAttribute(string step) : ConfigEditorAttribute("NumberWithStepValue", step);
