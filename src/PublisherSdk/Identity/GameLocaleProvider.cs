using System.Text.RegularExpressions;

namespace Aldervane;

/// The game's language, such as "en_US", which may differ from the device's. Null until the game sets it.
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
