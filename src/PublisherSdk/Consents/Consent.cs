namespace Aldervane.Core.Models;

/// What a player has answered.
public sealed record Consent(PlayerConsentData Data, bool IsGranted);
