using System.Globalization;
using System.Text.Json;
using Kinloft.Client.Config;

namespace Hollyrest;

public static partial class GameConstants
{
    /// Remote settings, each with a default for when the server sends none. Larger features have a file of their own, such as
    /// `GameConstants.Configs.Nurture.cs`.
    public static partial class Configs
    {
        /// Null when the server names no version, which means that the game is up to date.
        public static string? LatestVersion => GetConfig<string?>("latest_version", null);
        public static string? LatestRequiredVersion => GetConfig<string?>("latest_required_version", null);

        /// Returns a setting, or the fallback when it is missing. A value that can't be converted to T is logged and counts as missing.
        public static T GetConfig<T>(string key, T fallback)
        {
            if (ConfigService.GetConfigValue(key) is not { Length: > 0 } text) return fallback;
            try { return (T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture); }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                Log.LogError($"conversion exception for Config key: {key} value: {text} type: {typeof(T).Name}", Log.Channel.Release);
                return fallback;
            }
        }

        static readonly Dictionary<string, (string Text, object Record)> records = [];

        /// Returns a setting that is JSON. The record is cached until the setting's text changes; damaged JSON counts as missing.
        static T GetRecord<T>(string key, string fallback) where T : class
        {
            string text = GetConfig(key, fallback);
            if (records.TryGetValue(key, out var known) && known.Text == text) return (T)known.Record;
            T record;
            try { record = JSONUtils.ProcessToObject<T>(text) ?? JSONUtils.ProcessToObject<T>(fallback)!; }
            catch (JsonException exception)
            {
                Log.LogException(exception, $"The setting {key} is damaged");
                record = JSONUtils.ProcessToObject<T>(fallback)!;
            }
            records[key] = (text, record);
            return record;
        }

        /// Returns a JSON setting that the server may update in part: members that are missing keep their last values. Without a text from the server, all
        /// members return to their defaults.
        static T GetMergedRecord<T>(string key, string fallback) where T : class
        {
            string text = GetConfig(key, fallback);
            if (records.TryGetValue(key, out var known) && known.Text == text) return (T)known.Record;
            var record = text != fallback && known.Record is T before ? before : JSONUtils.ProcessToObject<T>(fallback)!;
            try { JSONUtils.Set(text, record); }
            catch (Exception exception) when (exception is JsonException or InvalidOperationException)
            {
                Log.LogException(exception, $"The setting {key} is damaged");
            }
            records[key] = (text, record);
            return record;
        }
    }
}
