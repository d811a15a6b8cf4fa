namespace Kinloft.Client.Services;

public enum RealtimeState { Uninitialized, Connecting, Connected, Disconnecting, Disconnected, WaitingToReconnect }
