using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Texts from the content's database, in the player's language.
public sealed class LocData
{
    /// Cache: a screen looks up hundreds of texts each time it opens.
    readonly Dictionary<string, string?> known = [];

    SqlTable<LocalizedString>? clientStringsTable;

    public bool IsOpen => clientStringsTable is not null;

    /// Null when there is no such text.
    public string? this[string key]
    {
        get
        {
            if (known.TryGetValue(key, out string? text)) return text;
            try { return clientStringsTable is null ? null : known[key] = clientStringsTable[key]?.Value; }
            catch (SqliteException exception)
            {
                Output.Exception(exception);
                return null;
            }
        }
    }

    /// Opens the database at this path. If that fails, the previous texts stay.
    public void Set(string? path)
    {
        if (string.IsNullOrEmpty(path))
        {
            Output.Error("empty path");
            return;
        }
        try
        {
            var opened = new SqlTable<LocalizedString>(path, "client_strings", ["value"]) { StringIndexer = "key" };
            Close();
            clientStringsTable = opened;
        }
        catch (Exception exception) when (exception is SqliteException or InvalidDataException) { } // SqlTable logs it
    }

    public void Close()
    {
        clientStringsTable?.Close();
        clientStringsTable = null;
        known.Clear();
    }
}
