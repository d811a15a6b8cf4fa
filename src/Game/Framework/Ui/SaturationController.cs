namespace Hollyrest;

/// Greys out a picture that is claimed, locked or out of reach.
public class SaturationController : Component
{
    readonly Image image = null!;

    /// 1 shows the picture's own colours.
    public float Saturation { get => image.Saturation; set => image.Saturation = value; }

    public void SetSaturation(float saturation) => Saturation = saturation;
    public float GetSaturation() => Saturation;

    /// Multiplies the greyed colours; white changes nothing.
    public void SetTint(Color tint) => image.Color = tint;
}
