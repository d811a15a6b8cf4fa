namespace Hollyrest;

/// Base of components that adapt the layout when a text has changed.
public abstract class TextModifier : Component
{
    public abstract void Adjust();
}
