namespace Hollyrest;

/// Asks the player to confirm the removal of the profile picture.
public class RemoveConfirmationPopup : GenericConfirmationPopup;
