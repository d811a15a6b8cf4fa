using System.Numerics;

namespace Hollyrest;

/// Shows the image at an address, with an animation while it loads. Its height is half its width.
public class ImageGroup : Layout
{
    readonly ImageLoader image = null!;
    readonly ImageLoadingAnimation? loadingAnimation;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out string? address, allowNull: true) || string.IsNullOrEmpty(address))
        {
            Clear();
            return;
        }
        loadingAnimation?.Initialize();
        (image.OnImageLoadStart, image.OnImageLoaded) = (PlayLoadingAnimation, StopLoadingAnimation);
        image.SetData(address);
    }

    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, container.X / 2);

    public void PlayLoadingAnimation() => loadingAnimation?.Play();
    public void StopLoadingAnimation() => loadingAnimation?.Stop();

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
