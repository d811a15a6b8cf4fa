namespace Hollyrest;

/// Options of the sign-in popup.
public sealed class SignInPopupData
{
    /// Whether the tutorial has opened the popup. It rewards the sign-in.
    public bool FromNuf { get; set; }

    public bool ShowContinueAsGuest { get; set; }
}
