namespace Hollyrest;

/// A direction. Its value picks a component of a vector.
public enum Axis { Horizontal, Vertical }
