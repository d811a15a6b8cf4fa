using System.Globalization;

namespace Hollyrest;

/// The challenges and items that the tutorial speaks of by names of its own.
public sealed class NUFProgressionConfigData
{
    /// By their names, such as NUF3, as texts for the places in braces.
    public Dictionary<string, string> NufChallenges { get; private set; } = [];

    /// The quoted places in braces, and the lists that belong there.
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
        // A number that isn't written as a text counts as none.
        Challenges = challenges.ToDictionary(static one => one.Key,
            static one => one.Value is string text && int.TryParse(text, CultureInfo.InvariantCulture, out int id) ? id : 0);
        ItemCollections = written.GetDict("ItemCollections").ToDictionary(static one => $"\"{{{one.Key}}}\"",
            static one => one.Value is System.Collections.IList list ? JSONUtils.ToJsonString(list) : "null");
        return this;
    }

    public string? GetChallengeKey(int id) => Challenges.FirstOrDefault(one => one.Value == id).Key;
}
