using System.Reflection;

namespace Kinloft.Common;

/// Marks a record that the server pushes as an event, under its simple type name unless <see cref="EventName"/> gives another.
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerEventDataAttribute : Attribute
{
    public string? EventName { get; set; }

    public static string EventNameOf(Type type) =>
        type.GetCustomAttribute<ServerEventDataAttribute>(inherit: false)?.EventName is { Length: > 0 } name ? name : type.Name;
}
