namespace Hollyrest;

/// Row of a leaderboard, with a player's name, position and value.
public class PlayerRowLayout : Layout
{
    public readonly Label PlayerName = null!, LeaderBoardPosition = null!, LeaderBoardNumber = null!, LeaderBoardValue = null!;
    public readonly ImageLoader Icon = null!;
}
