namespace Kinloft.Client.Services;

/// Lets code that several games share choose between two ways.
public static class GameSpecific
{
    static bool isFirst;

    /// The game's number, as its device record says.
    public static int Game { set => isFirst = value is 0 or 14; }

    public static T Choice<T>(T first, T second) => isFirst ? first : second;
    public static T Choice<T>(Func<T> first, Func<T> second) => (isFirst ? first : second)();
    public static void Choice(Action first, Action second) => (isFirst ? first : second)();
}
