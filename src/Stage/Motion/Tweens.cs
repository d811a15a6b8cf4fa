namespace Stage;

/// All tweens that are under way.
public static class Tweens
{
    internal static void Step(float delta, float unscaledDelta) { }
    internal static void Reset() { }
}
