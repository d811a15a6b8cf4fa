namespace Hollyrest;

/// Marks the default button of a screen or popup, which Enter presses (see KeyboardControl).
public class DefaultButton : Component;
