namespace Hollyrest;

/// The last round that is paid today.
public class VotingEndedPopup : VotingPopup;
