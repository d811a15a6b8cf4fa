namespace Aldervane.Torvane;

/// Additional result of a test run, such as a file, that the game itself publishes.
public class CustomArtifact { public string Name { get; set; } = ""; }
public class FileArtifact : CustomArtifact { public string Filename { get; set; } = ""; }
public class RawArtifact : CustomArtifact { public byte[] Content { get; set; } = []; }

/// Asks the game to publish its artefacts when a test has finished.
public static class CustomArtifactRegistry
{
    public static event Action? OnPublishCustomArtifacts;
    public static void RaisePublishEvent() => OnPublishCustomArtifacts?.Invoke();
}
