namespace Aldervane.Torvane;

/// The agent finds the object by this id, whatever it is called.
public class AutomationTag : Component
{
    public string AutomationId { get; init; } = "";
    public bool IsCollection { get; init; }
}

/// Nobody touches it by himself: it is there for people alone.
public class TorvaneIgnore : Component;

/// A view that isn't to be touched at once.
public class AutomationDelayer : Component
{
    public float SecondsToWaitBeforeInteraction { get; init; }
}

/// The name stands in the template.
public class PredefinedNamedTargetTag : NamedTargetTag
{
    readonly string predefinedName = "";

    public override void OnCreate() => TargetName = predefinedName;
}

/// The name begins with that of the object above.
public class PrefixParentNamedTargetTag : NamedTargetTag
{
    public override void OnCreate() => TargetName = Object.Parent?.Name + TargetName;
}
