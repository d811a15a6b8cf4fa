namespace Hollyrest;

/// Asks whether the player's picture is to go.
public class RemoveConfirmationPopup : GenericConfirmationPopup;
