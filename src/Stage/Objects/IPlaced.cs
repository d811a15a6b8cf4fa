namespace Stage;

/// A scene object, or what belongs to one: components and rectangles move by the same words as objects do.
public interface IPlaced
{
    SceneObject Object { get; }
}
