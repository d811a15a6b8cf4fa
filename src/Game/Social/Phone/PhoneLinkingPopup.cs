using System.Text.RegularExpressions;
using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Asks for the player's phone number, and then opens the popup for the verification code.
public partial class PhoneLinkingPopup : Panel
{
    const int MinLengthPermitted = 3, MaxLengthPermitted = 12;

    readonly TextField inputField = null!;
    readonly Label countryCode = null!, lengthLabel = null!, digitsLabel = null!;
    readonly Button continueButton = null!;
    readonly PendingBlocker pendingBlocker = null!;

    string? previousPopup;
    Task? sending;

    string Country => countryCode.Text[1..];

    public override void OnCreate()
    {
        inputField.FocusChanged = isFocused =>
        {
            if (!isFocused) inputField.Text = TextFormat.RemoveHtmlTags(inputField.Text);
            inputField.Placeholder!.Text = isFocused ? "" : StringConstants.Friends.YourMobilePhone;
        };
        string region = Machine.Country.TwoLetterISORegionName;
        ShowCountry(CountryCodes.Countries.FirstOrDefault(country => country.IsoCode == region)?.PhoneCode ?? "1");
        this.Listen(UIEvent.CountryCodeSelected, code => ShowCountry(code as string ?? Country));
    }

    void ShowCountry(string code) => countryCode.Text = "+" + code;

    /// The data is the name of the popup to return to.
    public override void SetData(object? data)
    {
        base.SetData(data);
        pendingBlocker.Clear();
        previousPopup = data as string;
        inputField.Text = "";
        OnValueChanged("");
    }

    /// The field also gets the focus back when the list of countries has closed.
    public override void Focus(bool focused)
    {
        if (focused) inputField.Focus();
    }

    /// Highlights the rule that the number breaks. A number that is still too short isn't an error yet.
    public void OnValueChanged(string number)
    {
        lengthLabel.Color = Styles.Get<Color>(GetLength(number) <= MaxLengthPermitted ? "quiet" : "notice");
        digitsLabel.Color = Styles.Get<Color>(Forbidden().IsMatch(number) ? "notice" : "quiet");
        continueButton.SetInteractable(IsValid(number));
    }

    static bool IsValid(string number) => !Forbidden().IsMatch(number) && GetLength(number) is >= MinLengthPermitted and <= MaxLengthPermitted;

    /// Number of digits without leading zeros, which are only dialled within a country.
    static int GetLength(string number) => string.Concat(number.Where(char.IsAsciiDigit)).TrimStart('0').Length;

    public void OnCountryPressed() => CanvasManager.Instance?.OpenPopup<CountryCodePopup>(CountryCodes.Countries);

    /// Enter takes the focus from the field, which gets it back if the number isn't valid yet.
    public void OnSubmitted(string _)
    {
        if (!IsValid(inputField.Text)) MainThread.Post(inputField.Focus);
        OnContinuePressed();
    }

    public async void OnContinuePressed()
    {
        if (pendingBlocker.IsBlocking || !IsValid(inputField.Text) || Engine.Get<FriendsManager>() is not { } friends) return;
        var data = new PhoneData(Country, inputField.Text);
        bool isSent;
        var linking = friends.LinkPhoneNumber(data);
        sending = linking;
        _ = pendingBlocker.SmoothBlock(true);
        try { isSent = await linking; }
        finally
        {
            // Race condition: if the popup was reopened meanwhile, the blocker belongs to another request.
            if (this.Exists() && sending == linking) pendingBlocker.Clear();
        }
        // The player may have left, or mean another number by now.
        if (!isSent || CanvasManager.Instance is not { } canvas || canvas.GetOpenPopupOfType<PhoneLinkingPopup>() != this
            || inputField.Text != data.Phone) return;
        canvas.QueuePopup<PhoneVerificationPopup>(data);
        EventManager.Invoke(AnalyticsEvent.OnPhoneLinkContinue);
        base.OnClosePressed();
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnPhoneLinkClose);
        if (previousPopup == nameof(FriendsSearchPopup)) FriendsManager.OpenSearchPopup(true);
        else if (previousPopup == nameof(SettingsPopup)) SettingsManager.ShowSettingsPopup();
    }

    [GeneratedRegex("[^0-9 ]")] private static partial Regex Forbidden();
}
