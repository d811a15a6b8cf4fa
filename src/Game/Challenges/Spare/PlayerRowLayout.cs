namespace Hollyrest;

/// Somebody in a ranking: who, where and with what.
public class PlayerRowLayout : Layout
{
    public readonly Label PlayerName = null!, LeaderBoardPosition = null!, LeaderBoardNumber = null!, LeaderBoardValue = null!;
    public readonly ImageLoader Icon = null!;
}
