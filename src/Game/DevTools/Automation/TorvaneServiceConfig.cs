namespace Aldervane.Torvane;

/// Classes that play a test, which a game can replace with subclasses. RecorderType isn't used, since the game has no recorder.
public static class TorvaneServiceConfig
{
    public static Type RecorderType { get; set; } = typeof(TorvaneRecorder);
    public static Type TargetFinderType { get; set; } = typeof(TargetFinder);
    public static Type TestRunnerType { get; set; } = typeof(TorvaneTestRunner);
}
