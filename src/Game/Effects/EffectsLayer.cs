namespace Hollyrest;

/// Canvas layer for effects above the game: elements raised above the dimmed screen, and flying rewards.
public class EffectsLayer : Component
{
    public readonly SceneObject RaisedObjects = null!;
}
