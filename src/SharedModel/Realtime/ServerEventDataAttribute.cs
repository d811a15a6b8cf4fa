namespace Kinloft.Common;

/// Marks a record that the server pushes as an event, under its simple type name unless <see cref="EventName"/> gives another.
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerEventDataAttribute : Attribute
{
    public string? EventName { get; set; }
}
