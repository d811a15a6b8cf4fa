namespace Kinloft.Client.Contacts;

/// Somebody in the device's address book, with numbers and addresses as they stand there.
public readonly record struct Contact(string Name, List<string> Phones, List<string> Emails);
