namespace Kinloft.Common;

/// Mode of a match. Each game defines its own modes and sends only their numbers.
public enum GameMode
{
    Unknown,
}

/// Place in the game from which a match was started. Each game defines its own places and sends only their numbers.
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
