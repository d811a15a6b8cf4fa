namespace Hollyrest;

/// Options of the sign-in popup.
public sealed class SignInPopupData
{
    /// Whether the tutorial has opened the popup. It rewards the sign-in.
    public bool IsFromNuf { get; set; }

    public bool CanContinueAsGuest { get; set; }
}
