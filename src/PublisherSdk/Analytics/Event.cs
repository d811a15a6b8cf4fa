namespace Aldervane.Analytics.Models;

public enum EventType { Game, DeviceProperty, UnregisterDeviceProperty, ClearDeviceProperties, ABTest, Business, Advertisement, Error, Custom, Performance }

public enum EventPriority { Low, Medium, High }

/// An analytics event. Tenant is the player's id, or null before the sign-in.
public sealed record Event(EventType Type, string Name, EventPriority Priority, DateTime Time, Dictionary<string, object?> Parameters, string? Tenant);
