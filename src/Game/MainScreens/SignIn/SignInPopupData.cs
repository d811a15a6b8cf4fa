namespace Hollyrest;

/// For whom the popup is.
public sealed class SignInPopupData
{
    /// The tutorial rewards who signs in.
    public bool FromNuf { get; set; }

    public bool ShowContinueAsGuest { get; set; }
}
