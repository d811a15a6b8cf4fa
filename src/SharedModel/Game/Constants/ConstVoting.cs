namespace Verrow.Common.Constants;

/// How a pair of entries was judged.
public static class ConstVoting
{
    public const short Equal = 0;

    /// The first entry wins.
    public const short EventA = 1;

    /// The second entry wins.
    public const short EventB = 2;
}
