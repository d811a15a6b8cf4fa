namespace Hollyrest;

/// Picture of a team's goal at one level. The previous and the next level are shown small and blurred.
public class CoopLevelUpImageLayout : Layout
{
    const float ShrinkScale = 0.6f;

    readonly ImageLoader imageNormal = null!, imageBlurred = null!;
    readonly CanvasGroup imageNormalCanvasGroup = null!, imageBlurredCanvasGroup = null!;
    readonly SceneObject imageRoot = null!;

    public readonly Particles RewardParticles = null!;

    public CanvasGroup CanvasGroup => Get<CanvasGroup>()!;
    public CanvasGroup NormalImage => imageNormalCanvasGroup;

    /// Takes the picture's address.
    public override void SetData(object? data)
    {
        base.SetData(data);
        imageNormal.SetData(data);
        imageBlurred.SetData(data);
    }

    public void SetBlurred(bool isBlurred)
    {
        (imageNormalCanvasGroup.Alpha, imageBlurredCanvasGroup.Alpha) = isBlurred ? (0, 1) : (1, 0);
        imageRoot.LocalScale = new(isBlurred ? ShrinkScale : 1);
    }

    public override void Clear()
    {
        base.Clear();
        imageNormal.Clear();
        imageBlurred.Clear();
        CanvasGroup.Alpha = 1;
        SetBlurred(false);
    }
}
