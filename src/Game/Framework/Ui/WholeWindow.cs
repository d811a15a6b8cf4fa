namespace Hollyrest;

/// On a screen that shows the garden itself: it takes the whole window, however wide that is.
public class WholeWindow : Component;
