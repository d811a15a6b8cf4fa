namespace Hollyrest;

/// Keeps the game's content current.
public partial class GameDataManager : Component
{
    public GameData? GameData { get; internal set; }
}
