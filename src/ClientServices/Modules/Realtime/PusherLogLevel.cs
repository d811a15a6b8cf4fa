namespace Kinloft.Client.Services;

public enum PusherLogLevel { None, Info, Debug }
