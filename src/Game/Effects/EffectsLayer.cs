namespace Hollyrest;

/// Where the effects over the game stand: what is raised above the dimmed screen, and what flies over that.
public class EffectsLayer : Component
{
    /// Holds what is raised above the screens for a moment.
    public readonly SceneObject RaisedObjects = null!;
}
