namespace Hollyrest.Framework.Ui;

/// A direction. Its value picks a component of a vector.
public enum Axis { Horizontal, Vertical }
