namespace Stage;

/// Somebody in the player's address book. Numbers stand there as he has written them.
public sealed record Contact(string Name, IReadOnlyList<string> Phones, IReadOnlyList<string> Emails);

/// The player's address book. Whoever reads it has asked him for "contacts" before.
public interface IContacts
{
    /// The one of this device.
    static IContacts Current { get; set; } = new ContactCards();

    Task<List<Contact>> Fetch();
}
