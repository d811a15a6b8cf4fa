namespace Hollyrest;

/// Opens and closes the frame around the filters.
public class ToggleFilterContainerAnim : Component
{
    const float Duration = 0.3f;

    readonly ToggleRectTransformAnim toggleFilterContainer = null!;

    public override void OnCreate()
    {
        toggleFilterContainer.Set(false);
        toggleFilterContainer.Duration = Duration;
    }

    public void SetClosed() => toggleFilterContainer.Set(false);
    public void SetOpen() => toggleFilterContainer.Set(true);
    public void Toggle(bool isOpen) => toggleFilterContainer.Play(isOpen);
}
