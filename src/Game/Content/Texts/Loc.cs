using System.Diagnostics.CodeAnalysis;

namespace Hollyrest;

/// Looks up texts by key in the player's language. For a missing text it returns the key between underscores.
public static class Loc
{
    static LocManager? Manager => Engine.Get<LocManager>();

    public static string Get(string key) => Manager?[key] ?? Missing(key);

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? Get(string key, string? fallback) => Manager is { } manager ? manager.Get(key, fallback) : fallback;

    /// Returns a cached text, for short ones that are needed all the time, such as units. A fallback is cached, too.
    public static string? GetFormatString(string key, string? fallback = null) => Manager is { } manager ? manager.GetFormatString(key, fallback) : fallback;

    /// Returns the text that ships with the game, even when the content has another.
    public static string GetLocal(string key) =>
        Manager is not { } manager ? Missing(Missing(key)) : manager.TryGetOfflineString(key, out var text) ? text : Missing(key);

    public static bool IsOnLatinLanguage() => Manager?.LanguageSettings.IsOnLatinLanguage ?? false;
    public static bool UsesTimeSuffix() => Manager?.LanguageSettings.UsesTimeSuffix ?? false;

    public static string Missing(string key) => $"_{key}_";
}
