namespace Aldervane.Torvane;

/// Which member of the game's code a test wants to know, and by what name. One of a singleton is reached through another member.
public sealed record PublishVariableCommandData(
    string MemberName, string MemberType, string Assembly, bool IsPrivate, string? SingletonMemberName,
    string PublishedVariableName, InstanceType InstanceType);

/// Whose member it is.
public enum InstanceType { Static, SceneComponent, Singleton, Tagged }
