namespace Hollyrest;

/// Direction of a layout. The value is the index of the vector component: 0 for x, 1 for y.
public enum Axis { Horizontal, Vertical }
