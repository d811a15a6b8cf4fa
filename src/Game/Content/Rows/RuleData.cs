using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A rule of a challenge: the number of items in the garden that have to meet all of its requirements.
public sealed class RuleData : CMSData
{
    string requirements = "";

    public int Count { get; private set; }

    public List<Requirement> Requirements => field ??= ReadRequirements();

    protected override void Read(SqliteDataReader row) => (requirements, Count) = (row.GetText("rules"), row.ReadInt(row.GetOrdinal("count")));

    List<Requirement> ReadRequirements()
    {
        try
        {
            using var json = JsonDocument.Parse(requirements);
            return json.RootElement.ValueKind == JsonValueKind.Array ? [.. json.RootElement.EnumerateArray().Select(Read).OfType<Requirement>()] : [];
        }
        catch (JsonException) { return []; }
    }

    /// Reads a requirement, which is an object with one member. Of several members the last one counts; an unknown one drops the requirement.
    static Requirement? Read(JsonElement one)
    {
        var type = FilterType.Null;
        int id = 0;
        foreach (var member in one.EnumerateObject())
        {
            type = RuleUtils.GetFilterType(member.Name);
            id = int.TryParse(member.Value.ToString(), CultureInfo.InvariantCulture, out int number) ? number : 0;
        }
        if (type != FilterType.Null) return new(type, id);
        Output.Error("PARSE ERROR: " + one);
        return null;
    }

    /// A property that an item has to have, such as a colour.
    public sealed record Requirement(FilterType Type, int Id)
    {
        /// Returns the key of the matching filter in `GameData.FilterDict`.
        public string ToFilterString() => FilterData.GetKey(Type, Id);

        public override string ToString() => $"{Type} {Id}";
    }
}
