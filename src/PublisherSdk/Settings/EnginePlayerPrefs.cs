using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Aldervane;

/// Small values that the packages keep between runs.
public interface ICorrowinPlayerPrefs
{
    bool HasKey(string key);
    int GetInt(string key, int defaultValue = 0);
    float GetFloat(string key, float defaultValue = 0);
    [return: NotNullIfNotNull(nameof(defaultValue))] string? GetString(string key, string? defaultValue = "");
    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void SetString(string key, string value);
    void DeleteKey(string key);

    /// Time since the date that is stored under the key. Null if there is no date, or if the clock was set back since.
    TimeSpan? AgeOf(string key) =>
        DateTime.TryParse(GetString(key), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
        && Loop.UtcNow - time is var age && age >= TimeSpan.Zero ? age : null;

    void SetOrDelete(string key, string? value)
    {
        if (string.IsNullOrEmpty(value)) DeleteKey(key);
        else SetString(key, value);
    }
}

/// Keeps the values among the game's preferences, which are written to the disk at every change.
public sealed class EnginePlayerPrefs : ICorrowinPlayerPrefs
{
    public bool HasKey(string key) => Preferences.Has(key);
    public int GetInt(string key, int defaultValue) => Preferences.Get(key, defaultValue);
    public float GetFloat(string key, float defaultValue) => Preferences.Get(key, defaultValue);
    public string? GetString(string key, string? defaultValue) => HasKey(key) ? Preferences.Get(key) : defaultValue;
    public void SetInt(string key, int value) => Preferences.Set(key, value);
    public void SetFloat(string key, float value) => Preferences.Set(key, value);
    public void SetString(string key, string value) => Preferences.Set(key, value);
    public void DeleteKey(string key) => Preferences.Remove(key);
}
