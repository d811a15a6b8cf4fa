namespace Hollyrest;

/// Requests permissions for functions that phones protect. On a desktop, the game asks the player itself.
public class AndroidDeviceManager : Component
{
    public override void OnCreate()
    {
        if (IDevice.Current is Desktop desktop) desktop.PromptForPermission = Ask;
    }

    /// Requests a permission such as "notifications". The player isn't asked again after having granted or refused it.
    public static void RequestPermission(string permission, Action? successCallback = null) => IDevice.Current.RequestPermission(permission, isGranted =>
    {
        Log.LogChannel($"Requested permission {permission} {(isGranted ? "granted" : "not granted")}", Log.Channel.Permissions);
        if (isGranted) successCallback?.Invoke();
    });

    /// Asks the player with a popup; closing it without an answer leaves the permission undecided. Notifications are granted at once, because the game has its
    /// own question about them.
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
