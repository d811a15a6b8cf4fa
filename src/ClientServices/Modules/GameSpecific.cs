namespace Kinloft.Client.Services;

/// Lets code that several games share behave differently in some of them.
public static class GameSpecific
{
    static bool isFirst;

    /// Id of the running game, which selects the first or the second alternative.
    public static int Game { set => isFirst = value is 0 or 14; }

    public static T Choice<T>(T first, T second) => isFirst ? first : second;
    public static T Choice<T>(Func<T> first, Func<T> second) => (isFirst ? first : second)();
    public static void Choice(Action first, Action second) => (isFirst ? first : second)();
}
