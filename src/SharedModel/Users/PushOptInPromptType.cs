namespace Kinloft.Common.Enums;

public enum PushOptInPromptType
{
    Rivalries,
    PvpWagering,
    Orvel,
    Tournament,
    TreeClimb,
    Maze,
    NewsFeed,
}
