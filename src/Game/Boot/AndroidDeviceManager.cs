namespace Hollyrest;

/// Asks the player before the game may do what phones protect. On a desktop, the game puts the question itself.
public class AndroidDeviceManager : Component
{
    public override void OnCreate()
    {
        if (IPhone.Current is Desktop desktop) desktop.AskPlayer = Ask;
    }

    /// Such as "notifications". Once it is granted, the player isn't asked again.
    public static void RequestPermission(string permission, Action? successCallback = null) => IPhone.Current.AskFor(permission, isGranted =>
    {
        Log.LogChannel($"Requested permission {permission} {(isGranted ? "granted" : "not granted")}", Log.Channel.Permissions);
        if (isGranted) successCallback?.Invoke();
    });

    /// Who closes the question leaves it open. Whether the player wants notices, the game has asked him already.
    static void Ask(string permission, Action<bool?> answer)
    {
        if (permission == PushNotificationManager.Permission)
        {
            answer(true);
            return;
        }
        bool? isGranted = null;
        CanvasManager.Instance?.Message(new MessageData
        {
            Title = Loc.Get($"Permission_{permission}"),
            ButtonDatas =
            [
                new() { Label = StringConstants.No, Color = GameConstants.Colors.TextDefaultDarkBlue, Action = () => isGranted = false },
                new() { Label = StringConstants.Yes, Action = () => isGranted = true },
            ],
            OnClosed = () => answer(isGranted),
        });
    }
}
