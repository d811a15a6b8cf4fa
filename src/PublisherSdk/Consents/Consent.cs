namespace Aldervane.Core.Models;

/// The player's answer to one consent question.
public sealed record Consent(PlayerConsentData Data, bool IsGranted);
