using System.Text.RegularExpressions;

namespace Aldervane;

/// In which language the game speaks, which may not be the device's. Null until the game has said.
public sealed partial class GameLocaleProvider
{
    public string? GameLocale { get; private set; }

    public event Action<string>? OnGameLocaleChanged;

    public void GameLocaleChanged(string? gameLocale)
    {
        if (gameLocale is null || !Pattern().IsMatch(gameLocale))
        {
            XKWLogger.LogError($"The game locale {gameLocale} is not a valid ISO/IEC 15897");
            return;
        }
        GameLocale = gameLocale;
        OnGameLocaleChanged?.Invoke(gameLocale);
    }

    [GeneratedRegex(@"^\w{2}_\w{2}\z")]
    private static partial Regex Pattern();
}
