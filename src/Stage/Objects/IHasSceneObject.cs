namespace Stage;

/// A scene object, or a component or rectangle of one. Methods that take it, such as tweens, work with all three.
public interface IHasSceneObject
{
    SceneObject Object { get; }
}
