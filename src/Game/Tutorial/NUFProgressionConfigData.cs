using System.Globalization;

namespace Hollyrest;

/// Maps the names that flow files use for challenges and item collections to their ids.
public sealed class NUFProgressionConfigData
{
    /// Challenge ids by key, such as "NUF3", as text for the placeholders in flow files.
    public Dictionary<string, string> NufChallenges { get; private set; } = [];

    /// Lists of collection ids as JSON, by the quoted placeholder that they replace in flow files.
    public Dictionary<string, string> ItemCollections { get; private set; } = [];

    public Dictionary<string, int> Challenges { get; private set; } = [];

    public bool IsValid => NufChallenges.Count > 0 && ItemCollections.Count > 0;

    public NUFProgressionConfigData Set(string? json)
    {
        var written = LocalStorage.ParseJsonDictionary(json);
        if (written.Count == 0)
        {
            Log.LogChannel("Json to parse is null or empty");
            return this;
        }
        var challenges = written.GetDict("NUFChallenges");
        NufChallenges = challenges.ToDictionary(static one => one.Key, static one => Convert.ToString(one.Value, CultureInfo.InvariantCulture) ?? "");
        // An id that isn't written as a string counts as 0.
        Challenges = challenges.ToDictionary(static one => one.Key,
            static one => one.Value is string text && int.TryParse(text, CultureInfo.InvariantCulture, out int id) ? id : 0);
        ItemCollections = written.GetDict("ItemCollections").ToDictionary(static one => $"\"{{{one.Key}}}\"",
            static one => one.Value is System.Collections.IList list ? JSONUtils.ToJsonString(list) : "null");
        return this;
    }

    public string? GetChallengeKey(int id) => Challenges.FirstOrDefault(one => one.Value == id).Key;
}
