namespace Hollyrest;

/// Marks what Enter stands for: the loud button of a screen, the answer of a popup.
public class EnterKey : Component;
