namespace Hollyrest;

/// Marks a screen that shows the garden itself and fills the whole window, however wide that is.
public class WholeWindow : Component;
