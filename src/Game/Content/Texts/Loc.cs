using System.Diagnostics.CodeAnalysis;

namespace Hollyrest;

/// Gives the texts of the game by their keys, in the player's language. A missing one is its key between underscores.
public static class Loc
{
    static LocManager? Manager => Engine.Get<LocManager>();

    public static string Get(string key) => Manager?[key] ?? Missing(key);

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? Get(string key, string? fallback) => Manager is { } manager ? manager.Get(key, fallback) : fallback;

    /// For short texts that are needed all the time, such as units: it is looked up once, and what came of that stays.
    public static string? GetFormatString(string key, string? fallback = null) => Manager is { } manager ? manager.GetFormatString(key, fallback) : fallback;

    /// As it came with the game, whatever the content says.
    public static string GetLocal(string key) =>
        Manager is not { } manager ? Missing(Missing(key)) : manager.TryGetOfflineString(key, out var text) ? text : Missing(key);

    public static bool IsOnLatinLanguage() => Manager?.LanguageSettings.IsOnLatinLanguage ?? false;
    public static bool UsesTimeSuffix() => Manager?.LanguageSettings.UsesTimeSuffix ?? false;

    public static string Missing(string key) => $"_{key}_";
}
