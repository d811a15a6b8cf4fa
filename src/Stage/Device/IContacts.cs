namespace Stage;

/// An entry of the player's address book. Phone numbers are in whatever format the player wrote them.
public sealed record Contact(string Name, IReadOnlyList<string> Phones, IReadOnlyList<string> Emails);

/// Reads the player's address book. Callers must have asked for the "contacts" permission before.
public interface IContacts
{
    static IContacts Current { get; set; } = new VCardContacts();

    Task<List<Contact>> Fetch();
}
