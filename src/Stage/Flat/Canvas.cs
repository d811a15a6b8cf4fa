namespace Stage;

/// Draws the flat objects below it.
public sealed class Canvas : Component
{
    internal static void Touch(SceneObject item) { }
}
