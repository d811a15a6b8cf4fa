using System.Globalization;

namespace Hollyrest;

/// Asks for the verification code from a text message. The message appears above the popup, and a tap on it fills in the code.
public class PhoneVerificationPopup : Panel
{
    const int DefaultResendTime = 30;
    const float SlideSeconds = 0.5f, SlideDistance = 90;

    readonly Label subtitleLabel = null!, resendTimerLabel = null!, errorLabel = null!, messageLabel = null!;
    readonly Button resendButton = null!, submitButton = null!;
    readonly TextField inputField = null!;
    readonly List<InputSlot> slotsList = [];
    readonly CanvasGroup message = null!;

    PhoneData? phone;
    string? shownCode;
    double resendAt;
    bool isChecking;

    public override void OnCreate() => inputField.FocusChanged = _ => UpdateSlots();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref phone)) return;
        subtitleLabel.Text = string.Format(StringConstants.Friends.EnterSMSCode, $"+{phone.Country}{phone.Phone}".Replace(' ', '\u00A0'));
        inputField.Text = "";
        OnValueChanged("");
        errorLabel.SetActive(false);
        (shownCode, message.Object.ActiveSelf) = (null, false);
        StartCountdown();
    }

    public override void Open() => inputField.Focus();

    public override void OnUpdate()
    {
        base.OnUpdate();
        ShowCountdown();
        if (Engine.Get<TextMessages>()?.Code is { } code && code != shownCode) ShowMessage(code);
    }

    // ---- the message ----

    void ShowMessage(string code)
    {
        shownCode = code;
        messageLabel.Text = string.Format(StringConstants.Friends.CodeMessage, code);
        message.Object.ActiveSelf = true;
        message.Alpha = 0;
        message.FadeTo(1, SlideSeconds);
        var place = message.Object.LocalPosition;
        message.Object.LocalPosition = place with { Y = place.Y + SlideDistance };
        message.Object.MoveLocalTo(place, SlideSeconds).Ease(Ease.OutBack);
    }

    public void OnMessagePressed() => inputField.Text = shownCode ?? "";

    // ---- the code ----

    bool IsComplete(string code) => code.Length == slotsList.Count && code.All(static sign => char.IsAsciiDigit(sign) || sign == ' ');

    public void OnValueChanged(string text)
    {
        submitButton.SetInteractable(IsComplete(text) && !isChecking);
        UpdateSlots();
    }

    void UpdateSlots()
    {
        string text = inputField.Text;
        for (int i = 0; i < slotsList.Count; i++) slotsList[i].Set(i < text.Length ? text[i..(i + 1)] : "", isNext: inputField.IsFocused && i == text.Length);
    }

    /// Enter takes the focus from the field, which gets it back if the code isn't complete yet.
    public void OnSubmitted(string _)
    {
        if (!IsComplete(inputField.Text)) MainThread.Post(inputField.Focus);
        OnSubmitPressed();
    }

    public async void OnSubmitPressed()
    {
        if (isChecking || !IsComplete(inputField.Text) || Engine.Get<FriendsManager>() is not { } friends) return;
        string code = inputField.Text;
        bool? isRight;
        isChecking = true;
        try { isRight = await Busy.While(submitButton, friends.ValidateSMSCode(code)); }
        finally { isChecking = false; }
        if (!this.Exists()) return;
        EventManager.Invoke(AnalyticsEvent.OnPhoneVerificationSubmit);
        OnValueChanged(inputField.Text);
        // Without a response, the error of the last attempt stays visible.
        if (isRight is not null) errorLabel.SetActive(isRight == false);
        if (isRight == false)
        {
            inputField.Focus();
            inputField.SelectAll();
        }
        if (isRight != true) return;
        OnClosePressed();
        // The number is verified, even if the player denies access to the contacts.
        friends.RequestContactPermissions(isWished: true, static () =>
        {
            CanvasManager.Instance?.QueuePopup<SuccessfulCodeVerificationPopup>();
            IncentiveRewardsUtils.ShowContactsReward();
        });
    }

    // ---- resending ----

    void StartCountdown() => resendAt = Loop.UnscaledNow + DefaultResendTime;

    void ShowCountdown()
    {
        int left = (int)Math.Ceiling(resendAt - Loop.UnscaledNow);
        resendButton.SetInteractable(left <= 0);
        resendTimerLabel.Text = left > 0 ? string.Format(CultureInfo.InvariantCulture, StringConstants.Friends.ResendTimer, left) : "";
    }

    public void OnResendPressed()
    {
        if (phone is not null) _ = Engine.Get<FriendsManager>()?.LinkPhoneNumber(phone);
        StartCountdown();
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnPhoneVerificationClose);
    }
}
