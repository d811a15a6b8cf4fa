namespace Aldervane.Torvane;

/// Something that a run leaves behind.
public class CustomArtifact { public string Name { get; set; } = ""; }
public class FileArtifact : CustomArtifact { public string Filename { get; set; } = ""; }
public class RawArtifact : CustomArtifact { public byte[] Content { get; set; } = []; }

/// Asks everybody who has something to leave behind.
public static class CustomArtifactRegistry
{
    public static event Action? OnPublishCustomArtifacts;
    public static void RaisePublishEvent() => OnPublishCustomArtifacts?.Invoke();
}
