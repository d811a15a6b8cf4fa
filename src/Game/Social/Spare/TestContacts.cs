namespace Hollyrest;

/// Address book with two made-up contacts, for testing the search for contacts who play.
public sealed class TestContacts : IContacts
{
    public List<Contact> Contacts { get; } =
    [
        new("Tansy Fairweather", ["+44 7700 900101", "+44 7700 900102"], ["tansy@example.com", "tansy@example.org"]),
        new("Bram Quill", ["+44 7700 900103", "+44 7700 900104"], ["bram@example.com", "bram@example.org"]),
    ];

    public Task<List<Contact>> Fetch() => Task.FromResult(Contacts.ToList());
}
