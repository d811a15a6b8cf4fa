namespace Aldervane.Core.Models;

public sealed class PlayerConsentStatus
{
    public static readonly PlayerConsentStatus Revoked = new("revoked", 0);
    public static readonly PlayerConsentStatus Granted = new("granted", 1);
    public static readonly PlayerConsentStatus Unknown = new("unknown", -1);

    PlayerConsentStatus(string status, int number) => (Status, StatusInt) = (status, number);

    public string Status { get; }

    /// Value in the stored preferences.
    public int StatusInt { get; }

    /// Null while the player hasn't said.
    public bool? IsGranted => StatusInt < 0 ? null : StatusInt == 1;

    public static PlayerConsentStatus GetConsentStatusWithInt(int status) => status switch { 1 => Granted, 0 => Revoked, _ => Unknown };
}
