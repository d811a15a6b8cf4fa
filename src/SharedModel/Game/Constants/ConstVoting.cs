namespace Verrow.Common.Constants;

/// Possible results of a vote on a pair of entries.
public static class ConstVoting
{
    public const short Equal = 0;

    /// The first entry wins.
    public const short EventA = 1;

    /// The second entry wins.
    public const short EventB = 2;
}
