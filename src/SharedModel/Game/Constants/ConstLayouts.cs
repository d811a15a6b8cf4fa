namespace Verrow.Common.Constants;

/// The inbox layouts that the server names.
public static class ConstLayouts
{
    public const string ChallengeResultsLayout = nameof(ChallengeResultsLayout);
}
