namespace Hollyrest;

/// Rendering of the garden: camera, light, wind, and whether its animations are frozen.
public partial class SceneData : IChallengeScene
{
    float? wind;

    public Camera Camera => field ??= Object.Below<Camera>(inactive: true)!;

    internal Surroundings? Around => field ??= Object.Below<Surroundings>(inactive: true);
    internal Sun? Sun => field ??= Object.Below<Sun>(inactive: true);

    public bool IsFrozen { get; private set; }

    /// Whether the garden opens in plain grey.
    public bool IsGreyrender { get; set; }

    public void SetFrozen(bool value)
    {
        IsFrozen = value;
        foreach (var spawner in Object.AllBelow<Spawner>()) spawner.SetFrozen(value);
        IdleAnimations.SetFrozen(Object, value);
    }

    public void SetWindActive(bool active)
    {
        if (Around is not { } around) return;
        wind ??= around.Wind;
        around.Wind = active ? wind.Value : 0;
    }
}
