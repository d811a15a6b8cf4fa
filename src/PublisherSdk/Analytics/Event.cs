namespace Aldervane.Analytics.Models;

public enum EventType { Game, DeviceProperty, UnregisterDeviceProperty, ClearDeviceProperties, ABTest, Business, Advertisement, Error, Custom, Performance }

public enum EventPriority { Low, Medium, High }

/// Something that has happened, and to which player; null while the game doesn't know him yet.
public sealed record Event(EventType Type, string Name, EventPriority Priority, DateTime Time, Dictionary<string, object?> Parameters, string? Tenant);
