using System.Globalization;
using System.Text.Json;
using Kinloft.Client.Config;

namespace Hollyrest;

public static partial class GameConstants
{
    /// What the server sets from afar, each with the value that holds until then. A feature adds its own: `GameConstants.Configs.Nurture.cs`.
    public static partial class Configs
    {
        /// Null for up to date.
        public static string? LatestVersion => GetConfig<string?>("latest_version", null);
        public static string? LatestRequiredVersion => GetConfig<string?>("latest_required_version", null);

        /// A text that can't be read as a T is reported, and counts as missing.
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

        /// A setting that is JSON. It is read again only when its text has changed; damaged ones count as missing.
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

        /// The same for one of which the server may name only what changes. Without a text of the server's, all of it is as in the beginning.
        static T GetLastingRecord<T>(string key, string fallback) where T : class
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
