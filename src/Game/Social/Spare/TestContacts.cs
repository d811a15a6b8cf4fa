namespace Hollyrest;

/// An address book with two people in it, for trying what becomes of them.
public sealed class TestContacts : IContacts
{
    public List<Contact> Contacts { get; } =
    [
        new("Tansy Fairweather", ["+44 7700 900101", "+44 7700 900102"], ["tansy@example.com", "tansy@example.org"]),
        new("Bram Quill", ["+44 7700 900103", "+44 7700 900104"], ["bram@example.com", "bram@example.org"]),
    ];

    public Task<List<Contact>> Fetch() => Task.FromResult(Contacts.ToList());
}
