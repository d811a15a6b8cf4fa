namespace Hollyrest;

/// The open garden as RenderManager needs it, to draw it on the screen.
public interface IChallengeScene
{
    Camera Camera { get; }

    /// Framing of the garden in the picture. Setting it moves the camera.
    GardenFraming Framing { get; set; }

    /// Stops everything that moves by itself, for devices that draw the garden only after a change.
    void SetFrozen(bool frozen);
    void SetWindActive(bool active);
}
