namespace Kinloft.Client.Services;

/// The backend that this run of the game talks to. Each has its own files and preferences on the device.
public record CorrowinEnvironment(string EnvironmentName, string? EnvironmentApiUrl);
