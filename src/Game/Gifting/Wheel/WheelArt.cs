namespace Hollyrest;

/// What the wheel is called, and the pictures that it has in place of what is drawn around it: their numbers in the content, or 0.
public sealed record WheelArt
{
    public static WheelArt Current => Templates.Read<WheelArt>("WheelArt") ?? new();

    /// The key of its text: the player may choose another language.
    public string WheelName { get; init; } = "";

    public string Name => WheelName.Length > 0 ? Loc.Get(WheelName) : "";

    public int WheelScreenBackground { get; init; }
    public int WheelScreenLogo { get; init; }
}
