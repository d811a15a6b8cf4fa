namespace Hollyrest;

public static class EngineConstants
{
    public const string GameData = "game_data";
    public const string DBName = "gamedata";

    public static string GameDataFolder => Path.Combine(Folders.Data, GameData);
}
