namespace Hollyrest;

/// The rows of a search, section by section.
public sealed record SearchPopupButtonData(
    List<FriendButtonData> Contacts,
    List<FriendButtonData> Friends,
    List<FriendButtonData> MorePlayers,
    List<FriendButtonData> Sources,
    List<FriendButtonData> Suggested);
