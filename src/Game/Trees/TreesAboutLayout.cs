using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Tab that describes the neighbours' wood.
public class TreesAboutLayout : Layout
{
    readonly ImageLoader headerImage = null!, logoImage = null!;

    public int HeaderImageId { get; set; } = Images.WoodId;
    public int LogoId { get; set; } = Images.OTPLogoId;

    public override void SetData(object? data)
    {
        base.SetData(data);
        headerImage.SetData(Images.GetImage(HeaderImageId));
        logoImage.SetData(Images.GetImage(LogoId));
    }

    public void OnReadMorePressed() => CanvasManager.Instance?.OpenWebView(Configs.OtpWoodUrl);

    public override void Clear()
    {
        base.Clear();
        headerImage.Clear();
        logoImage.Clear();
    }
}
