namespace Kinloft.Client.Services;

public interface IServerEventsSerializer : ISerializer;
