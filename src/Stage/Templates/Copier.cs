namespace Stage;

/// Copies an object with everything below it.
static class Copier
{
    public static SceneObject Copy(SceneObject source, SceneObject? under, bool dormant) => throw new NotImplementedException();
}
