namespace Aldervane.Torvane;

/// Names a member of the game's code whose value a test publishes as a variable. For a singleton, SingletonMemberName is the member that returns the instance.
public sealed record PublishVariableCommandData(
    string MemberName, string MemberType, string Assembly, bool IsPrivate, string? SingletonMemberName,
    string PublishedVariableName, InstanceType InstanceType);

public enum InstanceType { Static, SceneComponent, Singleton, Tagged }
