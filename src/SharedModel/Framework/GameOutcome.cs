namespace Kinloft.Common;

public enum GameOutcome
{
    Won = 1,
    Lost = 2,
    Tied = 3,
    Resigned = 4,
    OpponentResigned = 5,
    Rejected = 6,
    Unknown = 7,
    Expired = 8,
    Disconnected = 9,
    OpponentDisconnected = 10,
}

public static class GameOutcomeExtensions
{
    public static bool IsWin(this GameOutcome outcome) => outcome is GameOutcome.Won or GameOutcome.OpponentResigned;

    public static bool IsLoss(this GameOutcome outcome) => outcome is GameOutcome.Lost or GameOutcome.Resigned;
}
