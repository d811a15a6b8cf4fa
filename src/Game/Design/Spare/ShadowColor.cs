namespace Hollyrest;

/// Gives the shadows on this one thing another colour.
public class ShadowColor : Component
{
    public Color NewShadowColor { get; set; } = new(0.15f, 0.175f, 0.368f, 0.325f);

    public override void OnStart() => Get<MeshRenderer>()?.Material?.Set("_ShadowColor", NewShadowColor);
}
