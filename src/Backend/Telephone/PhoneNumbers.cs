using Hollyrest.Backend.Neighbours;

namespace Hollyrest.Backend.Telephone;

/// Whose telephone rings at which number. Numbers are digits alone, with the country's code before them.
static class PhoneNumbers
{
    /// Numbers that are nobody's: films and plays have them, and the neighbours.
    const string OfNeighbours = "447700900";

    /// So many digits have numbers with their area, where country codes have one, too.
    const int WholeNumber = 10;

    public static void Prepare(Database data)
    {
        data.Run(
            $"CREATE TABLE IF NOT EXISTS PhoneNumbers (Player INTEGER PRIMARY KEY REFERENCES Players, Number TEXT NOT NULL UNIQUE, Country TEXT NOT NULL)");
        // Others may be neighbours, who have no accounts.
        data.Run($"CREATE TABLE IF NOT EXISTS KnownNumbers (Player INTEGER NOT NULL REFERENCES Players, Other INTEGER NOT NULL, PRIMARY KEY (Player, Other))");
    }

    /// Null while the player has linked none.
    public static string? Of(Call call) => call.Data.One($"SELECT Number FROM PhoneNumbers WHERE Player = {call.PlayerId}", static row => row.GetString(0));

    public static string? CountryOf(Call call) =>
        call.Data.One($"SELECT Country FROM PhoneNumbers WHERE Player = {call.PlayerId}", static row => row.GetString(0));

    /// Whoever can read the message that comes there has it from now on.
    public static void Link(Call call, string number, string country)
    {
        call.Data.Run($"DELETE FROM PhoneNumbers WHERE Number = {number} OR Player = {call.PlayerId}");
        call.Data.Run($"INSERT INTO PhoneNumbers (Player, Number, Country) VALUES ({call.PlayerId}, {number}, {country})");
    }

    public static void Unlink(Call call) => call.Data.Run($"DELETE FROM PhoneNumbers WHERE Player = {call.PlayerId}");

    /// Those in the player's address book who play.
    public static List<int> Known(Call call) => call.Data.All($"SELECT Other FROM KnownNumbers WHERE Player = {call.PlayerId}", static row => row.GetInt32(0));

    public static int? FindPlayer(Call call, string number) =>
        number.StartsWith(OfNeighbours, StringComparison.Ordinal) && int.TryParse(number[OfNeighbours.Length..], out int one) && one < Neighbour.All.Count
            ? Neighbour.All[one].Id
            : call.Data.One($"SELECT Player FROM PhoneNumbers WHERE Number = {number}", static row => (int?)row.GetInt32(0));

    /// As people write it: "+49 170 …", "+49 (0)170 …", "0049 170 …", or "0170 …" within their country. Copied ones may have signs before the plus.
    public static string Normalize(string written, string country)
    {
        string digits = Digits(written.Replace("(0)", ""));
        if (written.Contains('+')) return digits;
        if (digits.StartsWith("00", StringComparison.Ordinal)) return digits[2..];
        string within = digits.TrimStart('0');
        // Some islands have the code of an area, which whole numbers bring along, and mobile ones do without.
        return Digits(within.Length < WholeNumber ? country : country.Split('-')[0]) + within;
    }

    static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));
}
