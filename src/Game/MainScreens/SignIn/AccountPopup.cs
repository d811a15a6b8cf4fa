using Kinloft.Common;

namespace Hollyrest;

/// Asks for the player's name at a sign-in provider. On desktops it replaces the provider's own sign-in page.
public class AccountPopup : Panel<AccountPopup.Question>
{
    readonly Label titleLabel = null!, bodyLabel = null!;
    readonly TextField nameField = null!;
    readonly Button continueButton = null!;

    TaskCompletionSource<string?>? answer;

    public sealed record Question(SsoType Provider, string LastName, TaskCompletionSource<string?> Answer);

    /// Returns the name, or null if the player cancels.
    public static Task<string?> Ask(SsoType provider, string lastName)
    {
        var answer = new TaskCompletionSource<string?>();
        if (CanvasManager.Instance?.OpenPopup<AccountPopup>(new Question(provider, lastName, answer)) is null) answer.SetResult(null);
        return answer.Task;
    }

    protected override void Take(Question question)
    {
        answer = question.Answer;
        titleLabel.Text = string.Format(StringConstants.SSO.WhoAreYou,
            StringConstants.SSO.AccountTypes.GetValueOrDefault(question.Provider, $"{question.Provider}"));
        bodyLabel.Text = question.Provider == SsoType.Facebook ? StringConstants.SSO.SharesProfileAndFriends : StringConstants.SSO.SharesOnlyName;
        nameField.Text = question.LastName;
        OnTyped(question.LastName);
    }

    public override void Open() => nameField.Focus();

    public void OnTyped(string name) => continueButton.SetInteractable(!string.IsNullOrWhiteSpace(name));

    /// Enter takes the focus from the field. An empty name gives it back.
    public void OnSubmitted(string _)
    {
        if (continueButton.Interactable) OnContinuePressed();
        else MainThread.Post(nameField.Focus);
    }

    public void OnContinuePressed()
    {
        answer?.TrySetResult(nameField.Text.Trim());
        OnClosePressed();
    }

    /// Completes the task with null, unless the player has given a name.
    public override void Close() => answer?.TrySetResult(null);
}
