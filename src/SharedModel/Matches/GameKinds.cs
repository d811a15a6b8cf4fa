namespace Kinloft.Common;

/// Each game has modes of its own; only their numbers travel.
public enum GameMode
{
    Unknown,
}

/// From where a game was started. Each game has screens of its own; only their numbers travel.
public enum StartContext
{
    Unknown,
}

public enum GameStatus
{
    Requested = 1,
    Rejected = 2,
    Playing = 3,
    Won = 4,
    Tied = 5,
    Resigned = 6,
    Expired = 7,
    Searching = 8,
    Finalizing = 9,
    Lost = 10,
    Disconnected = 11,
}

public enum TutorialType
{
    None,
    Type1,
    Type2,
    Type3,
    Type4,
}
