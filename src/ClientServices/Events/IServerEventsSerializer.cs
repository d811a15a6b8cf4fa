namespace Kinloft.Client.Services;

/// Reads what the server pushes.
public interface IServerEventsSerializer : ISerializer;
