using System.Text.RegularExpressions;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// Lets the player change the name that others see.
public partial class UsernamePopup : Panel
{
    const int MinLengthPermitted = 3, MaxLengthPermitted = 15;

    readonly Label lengthLabel = null!, alphaNumLabel = null!;
    readonly TextField nameInputField = null!;
    readonly Button saveButton = null!;

    bool isSaving;

    /// Number of times that the popup was opened, to recognise the response to a request from an earlier visit.
    int visits;

    public override void SetData(object? data)
    {
        base.SetData(data);
        visits++;
        nameInputField.Text = GlobalData.UserData?.Profile?.Name ?? "";
        OnValueChanged(nameInputField.Text);
    }

    public override void Open() => nameInputField.Focus();

    public void OnValueChanged(string name)
    {
        string plain = Tags().Replace(name, "");
        // Setting the text calls this method again.
        if (plain != name) nameInputField.Text = plain;
        else saveButton.SetInteractable(CheckNameValidity(name));
    }

    /// Checks the name and highlights the rule that it breaks. Surrounding spaces don't count towards the minimum length.
    public bool CheckNameValidity(string input)
    {
        bool hasLength = input.Length <= MaxLengthPermitted && input.Trim().Length >= MinLengthPermitted, hasLetters = !Forbidden().IsMatch(input);
        lengthLabel.Color = Styles.Get<Color>(hasLength ? "quiet" : "notice");
        alphaNumLabel.Color = Styles.Get<Color>(hasLetters ? "quiet" : "notice");
        return hasLength && hasLetters;
    }

    /// Enter takes the focus from the field. An invalid name gives it back.
    public void OnSubmitted(string _)
    {
        if (!isSaving && !saveButton.Interactable) MainThread.Post(nameInputField.Focus);
        OnSavePressed();
    }

    public async void OnSavePressed()
    {
        // Enter also calls this while a request is pending.
        if (isSaving || !saveButton.Interactable || GlobalData.UserData?.Profile is not { } profile || Engine.Get<UserManager>() is not { } user) return;
        var (before, visit) = (profile.Name, visits);
        profile.Name = nameInputField.Text.Trim();
        Kinloft.Common.Response answer;
        isSaving = true;
        try { answer = await Busy.While(saveButton, user.SetName(profile)); }
        finally { isSaving = false; }
        if (answer.IsSuccess)
        {
            EventManager.Invoke(UIEvent.OnUsernameChanged);
            // The popup may have been closed and opened again during the request.
            if (visit == visits) OnClosePressed();
            return;
        }
        profile.Name = before;
        // The profile may have shown the new name during the request.
        EventManager.Invoke(UIEvent.OnProfileDataChanged);
        if (visit == visits) OnClosePressed();
        if (answer.Error?.ErrorCode == VerrowErrors.User.InvalidName.ErrorCode) CanvasManager.Instance?.ErrorMessage(ErrorMessages.NameInvalidWords);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }

    [GeneratedRegex("[^a-zA-Z0-9 ]")] private static partial Regex Forbidden();
    [GeneratedRegex("<.*?>")] private static partial Regex Tags();
}
