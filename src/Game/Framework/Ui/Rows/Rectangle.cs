namespace Hollyrest.Framework.Ui.Rows;

/// An empty row or place.
public class Rectangle : Layout;
