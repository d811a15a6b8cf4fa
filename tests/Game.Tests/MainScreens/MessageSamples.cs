using Hollyrest;

sealed class MessageSamples : Samples
{
    static readonly (string, object?) tooMuch = ("long", new MessageData
    {
        Title = "Geschwindigkeitsbegrenzung für Schubkarren im Gemeinschaftsgarten",
        Body = string.Concat(Enumerable.Repeat(Tale, 20)),
        ButtonDatas = [Button("Benachrichtigungseinstellungen öffnen"), Button("Später erinnern")],
        ShowCloseButton = true,
    });

    public MessageSamples()
    {
        Add("GenericButton", Button("Thanks"), ("long", Button("Benachrichtigungseinstellungen öffnen")));
        Add("MessagePopup",
            static () => Message(StringConstants.QuitGame, StringConstants.ConfirmQuit, StringConstants.Cancel, StringConstants.ConfirmQuitButton),
            ("missing", new MessageData { Body = "Your plants will keep growing." }),
            tooMuch);
        Add("ErrorMessagePopup",
            static () => Message(StringConstants.Errors.ConnectionRequiredTitle, StringConstants.Errors.ConnectionRequiredBody, StringConstants.Ok),
            ("missing", new MessageData { Body = "Please try again." }),
            tooMuch);
        Add("RemoveConfirmationPopup", static () => new GenericConfirmationPopup.Data
        {
            Title = StringConstants.RemoveProfilePictureConfirmation.Title,
            Details = StringConstants.RemoveProfilePictureConfirmation.Details,
            AcceptButton = StringConstants.RemoveProfilePictureConfirmation.AcceptButton,
        });
        Add("DebugMessagePopup", "3 texts hold letters that the font doesn't know.", ("missing", new MessageData { Body = Tale }), tooMuch);
    }

    static GenericButton.Data Button(string label) => new() { Label = label };

    static MessageData Message(string title, string body, params string[] buttons) =>
        new() { Title = title, Body = body, ButtonDatas = [.. buttons.Select(Button)], OfflineIconAddress = "No WifiSprite" };
}
