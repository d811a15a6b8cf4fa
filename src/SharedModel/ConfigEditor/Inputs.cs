namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

public class AutoGenCollapsableListEditorAttribute(Type recordType, string itemName)
    : ConfigEditorAttribute("AutoGenCollapsableListEditor", recordType.Name, itemName);

public class AutoGenDisabledAttribute() : ConfigEditorAttribute("Disabled");

/// Can be written once.
public class AutoGenDisabledOnUpdateAttribute() : ConfigEditorAttribute("DisabledOnUpdate");

public class ColorAttribute(params string[] choices) : ConfigEditorAttribute("Color", choices);

public class TableColorAttribute(params string[] choices) : ConfigEditorAttribute("TableColor", choices);

public class NumberWithStepValueAttribute(string step) : ConfigEditorAttribute("NumberWithStepValue", step);
