namespace Hollyrest;

/// One of the flowers that a rating is made of. Those up to the chosen one bloom.
public class RatingItem : Layout
{
    readonly SceneObject bloom = null!;

    public Action? OnPressedAction { get; set; }

    public void SetBlooming(bool value) => bloom.ActiveSelf = value;
    public void OnPressed() => OnPressedAction?.Invoke();
}
