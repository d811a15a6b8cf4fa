using Hollyrest.Backend.Neighbours;

namespace Hollyrest.Backend.Telephone;

/// Maps phone numbers to players. Numbers consist of digits only, beginning with the country code.
static class PhoneNumbers
{
    /// Prefix of the neighbours' numbers. It is reserved for fiction, so that nobody has such a number.
    const string NeighbourPrefix = "447700900";

    /// Number of digits in a full national number, for countries whose code includes an area code, such as 44-1481.
    const int NationalNumberLength = 10;

    public static void Prepare(Database data)
    {
        data.Run(
            $"CREATE TABLE IF NOT EXISTS PhoneNumbers (Player INTEGER PRIMARY KEY REFERENCES Players, Number TEXT NOT NULL UNIQUE, Country TEXT NOT NULL)");
        // Other has no foreign key, because neighbours have no accounts.
        data.Run($"CREATE TABLE IF NOT EXISTS KnownNumbers (Player INTEGER NOT NULL REFERENCES Players, Other INTEGER NOT NULL, PRIMARY KEY (Player, Other))");
    }

    public static string? Of(Call call) => call.Data.One($"SELECT Number FROM PhoneNumbers WHERE Player = {call.PlayerId}", static row => row.GetString(0));

    public static string? CountryOf(Call call) =>
        call.Data.One($"SELECT Country FROM PhoneNumbers WHERE Player = {call.PlayerId}", static row => row.GetString(0));

    /// Links a verified number to the player. Anybody else who had it loses it.
    public static void Link(Call call, string number, string country)
    {
        call.Data.Run($"DELETE FROM PhoneNumbers WHERE Number = {number} OR Player = {call.PlayerId}");
        call.Data.Run($"INSERT INTO PhoneNumbers (Player, Number, Country) VALUES ({call.PlayerId}, {number}, {country})");
    }

    public static void Unlink(Call call) => call.Data.Run($"DELETE FROM PhoneNumbers WHERE Player = {call.PlayerId}");

    /// Ids of the players whose numbers are in the address book.
    public static List<int> Known(Call call) => call.Data.All($"SELECT Other FROM KnownNumbers WHERE Player = {call.PlayerId}", static row => row.GetInt32(0));

    public static int? FindPlayer(Call call, string number) =>
        number.StartsWith(NeighbourPrefix, StringComparison.Ordinal) && int.TryParse(number[NeighbourPrefix.Length..], out int one) && one < Neighbour.All.Count
            ? Neighbour.All[one].Id
            : call.Data.One($"SELECT Player FROM PhoneNumbers WHERE Number = {number}", static row => (int?)row.GetInt32(0));

    /// Converts a number as people write it: "+49 170 …", "+49 (0)170 …", "0049 170 …", or "0170 …" within their country. Copied numbers may have invisible
    /// characters before the plus.
    public static string Normalize(string written, string country)
    {
        string digits = Digits(written.Replace("(0)", ""));
        if (written.Contains('+')) return digits;
        if (digits.StartsWith("00", StringComparison.Ordinal)) return digits[2..];
        string within = digits.TrimStart('0');
        // Some islands have a country code that includes an area code. Full numbers don't need that part: they contain it already or, as mobile numbers, have
        // none.
        return Digits(within.Length < NationalNumberLength ? country : country.Split('-')[0]) + within;
    }

    static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));
}
