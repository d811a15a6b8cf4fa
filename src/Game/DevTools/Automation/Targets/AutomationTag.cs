namespace Aldervane.Torvane;

/// Gives an object an id by which test commands find it, whatever its name.
public class AutomationTag : Component
{
    public string AutomationId { get; init; } = "";
    public bool IsCollection { get; init; }
}

/// Excludes an object, and everything in it, from the random taps of the monkey test.
public class TorvaneIgnore : Component;

/// Delays the taps of test commands on an object, and on everything in it.
public class AutomationDelayer : Component
{
    public float SecondsToWaitBeforeInteraction { get; init; }
}

public class PredefinedNamedTargetTag : NamedTargetTag
{
    readonly string predefinedName = "";

    public override void OnCreate() => TargetName = predefinedName;
}

public class PrefixParentNamedTargetTag : NamedTargetTag
{
    public override void OnCreate() => TargetName = Object.Parent?.Name + TargetName;
}
