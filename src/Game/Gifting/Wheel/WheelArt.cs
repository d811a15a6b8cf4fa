namespace Hollyrest;

/// What the wheel is called, and the pictures that it has in place of what is drawn: their numbers in the content, or 0.
public sealed record WheelArt
{
    public static WheelArt Current => Templates.Read<WheelArt>("WheelArt") ?? new();

    /// The key of its text: the player may choose another language.
    public string WheelName { get; init; } = "";

    public string Name => WheelName.Length > 0 ? Loc.Get(WheelName) : "";

    public int WheelPopupImage { get; init; }
    public int WheelScreenBackground { get; init; }
    public int WheelScreenLogo { get; init; }

    /// Two that take turns.
    public List<int> WheelPetals { get; init; } = [];

    public int WheelPetalHero { get; init; }
    public int WheelSpinButtonUp { get; init; }

    /// Lies over the other one while the button can't be pressed.
    public int WheelSpinButtonDown { get; init; }

    /// Downloaded before anybody asks for the wheel.
    public IReadOnlyList<int> PreloadImageList => [WheelPopupImage, WheelScreenBackground, WheelScreenLogo];
}
