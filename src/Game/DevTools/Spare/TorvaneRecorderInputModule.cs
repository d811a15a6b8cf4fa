namespace Aldervane.Torvane;

/// Names of the keys and axes that a recorder of tests listens to besides touches.
public class TorvaneRecorderInputModule : Component
{
    public string HorizontalAxis { get; set; } = "Horizontal";
    public string VerticalAxis { get; set; } = "Vertical";
    public string SubmitButton { get; set; } = "Submit";
    public string CancelButton { get; set; } = "Cancel";

    public float InputActionsPerSecond { get; set; } = 10;

    /// In seconds, before a key that is held counts again.
    public float RepeatDelay { get; set; } = 0.5f;
    public bool ForceModuleActive { get; set; }
}
