namespace Hollyrest;

/// Fits something to a text that has changed.
public abstract class TextModifier : Component
{
    public abstract void Adjust();
}
