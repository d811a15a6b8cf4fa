namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

/// Selects the key of a record in another part of the configuration.
public class AutoConfigSelectorAttribute : ConfigEditorAttribute
{
    public AutoConfigSelectorAttribute(string targetType) : base("AutoConfigSelector", targetType) { }
    public AutoConfigSelectorAttribute(string targetType, string filters) : base("AutoConfigSelector", targetType, filters) { }
}

public class AutoConfigSelectorListAttribute : ConfigEditorAttribute
{
    public AutoConfigSelectorListAttribute(string targetType) : base("List:AutoConfigSelector", targetType) { }
    public AutoConfigSelectorListAttribute(string targetType, string filters) : base("List:AutoConfigSelector", targetType, filters) { }
}

public class AutoConfigColorSelectorAttribute : ConfigEditorAttribute
{
    public AutoConfigColorSelectorAttribute(string targetType) : base("AutoConfigColorSelector", targetType) { }
    public AutoConfigColorSelectorAttribute(string targetType, string filters) : base("AutoConfigColorSelector", targetType, filters) { }
}

public class AutoGenRecordSelectorAttribute(string recordType, string nameField, string idField)
    : ConfigEditorAttribute("AutoGenRecordSelector", recordType, nameField, idField)
{
    public AutoGenRecordSelectorAttribute(Type recordType, string nameField, string idField) : this(recordType.Name, nameField, idField) { }
}

public class AutoGenMultiRecordSelectorAttribute(string recordType, string nameField, string idField)
    : ConfigEditorAttribute("AutoGenMultiRecordSelector", recordType, nameField, idField)
{
    public AutoGenMultiRecordSelectorAttribute(Type recordType, string nameField, string idField) : this(recordType.Name, nameField, idField) { }
}

public class CommodityKeyAttribute : ConfigEditorAttribute
{
    public CommodityKeyAttribute() : base("CommodityKey") { }
    public CommodityKeyAttribute(string category) : base("CommodityKey", category) { }
}

public class PrizeBoxKeyAttribute : ConfigEditorAttribute
{
    public PrizeBoxKeyAttribute() : base("PrizeBox") { }
    public PrizeBoxKeyAttribute(string category) : base("PrizeBox", category) { }
}

public class TagSelectorAttribute(string featureKey) : ConfigEditorAttribute("TagSelector", featureKey);

/// Selects goals of the type that another property holds.
public class GoalSelectorAttribute(string goalTypeProperty, bool isArray)
    : ConfigEditorAttribute("GoalSelector", goalTypeProperty, isArray ? "true" : "false");

public class TimedGoalEditorAttribute(string goalTypeProperty, bool isArray)
    : ConfigEditorAttribute("TimedGoalEditor", goalTypeProperty, isArray ? "true" : "false");

/// Restricts the choice of subtypes to those that a static field lists.
public class RestrictedDynamicTypeAttribute(Type targetType, Type source, string sourceField)
    : ConfigEditorAttribute("RestrictedDynamicType", [targetType.Name, .. Kinds(source, sourceField)])
{
    static IEnumerable<string> Kinds(Type source, string field) => source.GetField(field)!.GetValue(null) is IEnumerable<string> kinds && kinds.Any()
        ? [$"[{string.Join(',', kinds.Select(kind => $"\"{kind}\""))}]"]
        : [];
}
