namespace Hollyrest;

/// The wheel's name, and the ids of content images that replace its drawn parts; 0 keeps a drawing.
public sealed record WheelArt
{
    public static WheelArt Current => Templates.Read<WheelArt>("WheelArt") ?? new();

    /// Text key of the name, which is looked up on each use because the player may change the language.
    public string WheelName { get; init; } = "";

    public string Name => WheelName.Length > 0 ? Loc.Get(WheelName) : "";

    public int WheelPopupImage { get; init; }
    public int WheelScreenBackground { get; init; }
    public int WheelScreenLogo { get; init; }

    /// Images of the ordinary petals, which alternate around the wheel.
    public List<int> WheelPetals { get; init; } = [];

    public int WheelPetalHero { get; init; }
    public int WheelSpinButtonUp { get; init; }

    /// Lies over WheelSpinButtonUp while the button is disabled.
    public int WheelSpinButtonDown { get; init; }

    public IReadOnlyList<int> PreloadImageList => [WheelPopupImage, WheelScreenBackground, WheelScreenLogo];
}
