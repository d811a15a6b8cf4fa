namespace Aldervane.Torvane;

/// The classes that play a test. A game can put its own in their place.
public static class TorvaneServiceConfig
{
    public static Type RecorderType { get; set; } = typeof(TorvaneRecorder);
    public static Type TargetFinderType { get; set; } = typeof(TargetFinder);
    public static Type TestRunnerType { get; set; } = typeof(TorvaneTestRunner);
}
